import { filledText, type JsonRecord } from '@/common/tools/read'

export interface VideoProps {
  readonly url: string
  /** Plays while it is on the screen, at first without sound. */
  readonly autoPlay: boolean
  readonly showControl: boolean
}

/** The pages of YouTube aren't films that a player could show. */
export function readVideo({ url, autoPlay, showControl }: JsonRecord): VideoProps | undefined {
  const address = filledText(url)
  if (!address || !/^https?:/i.test(address) || address.includes('youtu')) return undefined
  return { url: address, autoPlay: autoPlay === true, showControl: showControl === true }
}
