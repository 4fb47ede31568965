import { createContext, type ReactNode, useContext } from 'react'
import type { Models } from './Models'

const ModelsContext = createContext<Models | undefined>(undefined)

export function ModelsProvider({ models, children }: { models: Models; children: ReactNode }) {
  return <ModelsContext value={models}>{children}</ModelsContext>
}

/** The shared state: `const { cart, app, user } = useModels()`. Whoever reads it in a view is an `observer`. */
export function useModels(): Models {
  const models = useContext(ModelsContext)
  if (!models) throw new Error('useModels needs a ModelsProvider above it')
  return models
}
