import { FirebaseError, initializeApp } from 'firebase/app'
import {
  browserLocalPersistence,
  createUserWithEmailAndPassword,
  FacebookAuthProvider,
  GoogleAuthProvider,
  indexedDBLocalPersistence,
  initializeAuth,
  OAuthProvider,
  signInWithCredential,
  signInWithEmailAndPassword,
} from 'firebase/auth'
import { doc, getFirestore, setDoc, setLogLevel } from 'firebase/firestore/lite'
import type { Provider } from '../askProvider'
import { shop } from '../config/shop'
import { joinAddress } from '../http/address'
import { requestJson } from '../http/requestJson'

const app = initializeApp(shop.firebase)
// Without the library's own dialogs, which an iPhone's web view would wait for in vain.
const auth = initializeAuth(app, { persistence: [indexedDBLocalPersistence, browserLocalPersistence] })
const documents = getFirestore(app)
// It would log a refused request whole, with the address of the shopper's phone.
setLogLevel('silent')

type Fields = Record<string, unknown>

/** The word for an unknown address; most projects have the same one for a wrong password. */
const unknownAccount = new Set(['auth/user-not-found', 'auth/invalid-credential'])

export const cloudAuth = {
  /** Whoever the cloud doesn't know gets an account there. */
  async signIn(email: string, password: string): Promise<void> {
    try {
      await signInWithEmailAndPassword(auth, email, password)
    } catch (error) {
      if (!(error instanceof FirebaseError && unknownAccount.has(error.code))) throw error
      await createUserWithEmailAndPassword(auth, email, password)
    }
  },

  async signInWith(provider: Provider, { access = '', id }: { access?: string; id?: string }): Promise<void> {
    const credentials = {
      google: () => GoogleAuthProvider.credential(null, access),
      facebook: () => FacebookAuthProvider.credential(access),
      apple: () => new OAuthProvider('apple.com').credential({ idToken: id, accessToken: access }),
    }
    await signInWithCredential(auth, credentials[provider]())
  },

  signOut: () => auth.signOut(),
}

export const cloudStore = {
  /** Lays fields over a document; what else it holds stays. */
  merge: (path: string, fields: Fields): Promise<void> =>
    setDoc(doc(documents, path), fields, { merge: true }),

  /** Writes a record of the realtime database, a store apart from the documents. */
  async setRecord(name: string, fields: Fields): Promise<void> {
    const address = joinAddress(shop.firebaseDatabaseUrl, `${encodeURIComponent(name)}.json`)
    await requestJson(address, {
      method: 'PUT',
      query: { auth: await auth.currentUser?.getIdToken() },
      body: fields,
    })
  },
}
