/*
 * Watches a document or a query with the full Firestore library and hands accepted snapshots to
 * `show` as plain fields. Both functions return the library's own function that ends the watch,
 * and failures reach `fail` by way of `storeError`.
 */
import {
  collection,
  doc,
  getFirestore,
  limit,
  onSnapshot,
  orderBy,
  query,
  setLogLevel,
  startAfter,
  where,
  type QueryConstraint,
} from 'firebase/firestore'
import type { CloudDocument, CloudQuery, Fields } from '../Cloud'
import { app } from './app'
import { storeError } from './storeError'
import { constraintsOf, readDocument, readFields } from './translate'

const store = getFirestore(app)
setLogLevel('silent')

/** Without a connection the library takes what it has never seen for absent. These tell when it really is. */
const alsoWhenConfirmed = { includeMetadataChanges: true }

export function watchDocument(
  path: string,
  show: (fields: Fields | undefined) => void,
  fail: (error: Error) => void,
): () => void {
  return onSnapshot(
    doc(store, path),
    alsoWhenConfirmed,
    (snapshot) => {
      // An absent document that only the cache reports is held back. When the server confirms it,
      // the change of metadata alone brings another snapshot, and `show` gets undefined.
      if (snapshot.exists() || !snapshot.metadata.fromCache) show(readFields(snapshot))
    },
    (error) => fail(storeError(error)),
  )
}

export function watchQuery(
  wanted: CloudQuery,
  show: (documents: CloudDocument[]) => void,
  fail: (error: Error) => void,
): () => void {
  const constraints = constraintsOf<QueryConstraint>(wanted, { where, orderBy, startAfter, limit })
  return onSnapshot(
    query(collection(store, wanted.collection), ...constraints),
    alsoWhenConfirmed,
    ({ docs, metadata }) => {
      // 0 documents from the cache show nothing yet; 0 from the server show an empty list.
      if (docs.length > 0 || !metadata.fromCache) show(docs.map(readDocument))
    },
    (error) => fail(storeError(error)),
  )
}
