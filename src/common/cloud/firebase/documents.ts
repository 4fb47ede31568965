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

// The library's small edition fails without a connection, where the large one waits for it. That one only watches.
const store = getFirestore(app)
// It would log a refused request whole, with the address of the shopper's phone.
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

/** Loads the large edition, and ends what was no longer wanted by then. */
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
