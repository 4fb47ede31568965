import { cloudSettings } from '../config/services'
import type { CloudAuth, CloudDocuments } from './Cloud'

export * from './Cloud'

/**
 * The shop's cloud: a Firebase project, or what the demo shop has in its place. Each part loads its library when it is
 * first needed. Ask only where `advancedSettings.EnableFirebase` is on.
 */
export async function openCloudAuth(): Promise<CloudAuth> {
  return cloudSettings.demoUrl
    ? (await import('./demo/auth')).demoAuth
    : (await import('./firebase/auth')).firebaseAuth
}

export async function openCloudDocuments(): Promise<CloudDocuments> {
  return cloudSettings.demoUrl
    ? (await import('./demo/documents')).demoDocuments
    : (await import('./firebase/documents')).firebaseDocuments
}
