import { useEffect, useEffectEvent, useState } from 'react'
import { afterFrame } from '@/common/tools/afterFrame'
import { Loaded } from './Loaded'

/** Asks the shop once the view shows, and again when `id` changes. `LoadedView` shows the answer. */
export function useLoaded<T>(ask: () => Promise<T>, id?: string): Loaded<T> {
  const [loaded] = useState(() => new Loaded<T>())
  const load = useEffectEvent(() => void loaded.load(ask))
  useEffect(() => afterFrame(() => load()), [id])
  return loaded
}
