/*
 * Sorts failures by Firebase's error code; single requests and watches both pass through here.
 */
import { FirebaseError } from 'firebase/app'
import { ShopError } from '@/common/http/ShopError'
import { cloudRefusal } from '../cloudRefusal'

/** Puts a failure of the documents into words for the shopper. */
export function storeError(error: unknown): Error {
  // Errors of other kinds keep their identity, such as one thrown by a transaction's own work.
  if (!(error instanceof FirebaseError)) return error instanceof Error ? error : new ShopError('broken')
  if (error.code === 'permission-denied') return cloudRefusal('forbidden', error)
  if (error.code === 'not-found') return cloudRefusal('not-found', error)
  return new ShopError(error.code === 'unavailable' ? 'offline' : 'broken', undefined, { cause: error })
}
