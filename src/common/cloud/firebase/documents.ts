import {
  addDoc,
  collection,
  doc,
  getDoc,
  getDocs,
  getFirestore,
  limit,
  orderBy,
  query,
  runTransaction,
  serverTimestamp,
  setDoc,
  setLogLevel,
  startAfter,
  updateDoc,
  where,
  type QueryConstraint,
} from 'firebase/firestore/lite'
import type { CloudDocuments, Fields } from '../Cloud'
import { app } from './app'
import { storeError } from './storeError'
import { constraintsOf, readDocument, readFields, writeFields } from './translate'

// The library's small edition ("lite") rejects at once without a connection, while the full one waits. So the full
// one is loaded only to watch documents.
const store = getFirestore(app)
// The library would log a refused request with the push token of the shopper's phone.
setLogLevel('silent')

const at = (path: string) => doc(store, path)
const written = (fields: Fields) => writeFields(fields, serverTimestamp())

async function ask<Answer>(request: Promise<Answer>): Promise<Answer> {
  try {
    return await request
  } catch (error) {
    throw storeError(error)
  }
}

/** Loads the full edition and starts to watch, unless the view has closed meanwhile. */
function watchLater(start: (library: typeof import('./watch')) => () => void, fail: (error: Error) => void) {
  let isWanted = true
  let stop = () => {}
  import('./watch').then((library) => {
    if (isWanted) stop = start(library)
  }, fail)
  return () => {
    isWanted = false
    stop()
  }
}

export const firebaseDocuments: CloudDocuments = {
  get: async (path) => readFields(await ask(getDoc(at(path)))),

  async list(wanted) {
    const constraints = constraintsOf<QueryConstraint>(wanted, { where, orderBy, startAfter, limit })
    const { docs } = await ask(getDocs(query(collection(store, wanted.collection), ...constraints)))
    return docs.map(readDocument)
  },

  merge: (path, fields) => ask(setDoc(at(path), written(fields), { merge: true })),
  update: (path, fields) => ask(updateDoc(at(path), written(fields))),
  add: async (path, fields) => (await ask(addDoc(collection(store, path), written(fields)))).id,

  transact: (work) =>
    ask(
      runTransaction(store, (transaction) =>
        work({
          get: async (path) => readFields(await transaction.get(at(path))),
          merge: (path, fields) => void transaction.set(at(path), written(fields), { merge: true }),
          add: (path, fields) => void transaction.set(doc(collection(store, path)), written(fields)),
        }),
      ),
    ),

  watch: (path, show, fail) => watchLater((library) => library.watchDocument(path, show, fail), fail),
  watchList: (wanted, show, fail) => watchLater((library) => library.watchQuery(wanted, show, fail), fail),
}
