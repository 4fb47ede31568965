import { registerPlugin } from '@capacitor/core'
import { FirebaseError } from 'firebase/app'
import {
  browserLocalPersistence,
  createUserWithEmailAndPassword,
  EmailAuthProvider,
  FacebookAuthProvider,
  GoogleAuthProvider,
  initializeAuth,
  OAuthProvider,
  PhoneAuthProvider,
  reauthenticateWithCredential,
  RecaptchaVerifier,
  sendEmailVerification,
  sendPasswordResetEmail,
  signInWithCredential,
  signInWithEmailAndPassword,
  updatePassword,
  type User,
} from 'firebase/auth'
import { shop } from '@/common/config/shop'
import { joinAddress } from '@/common/http/address'
import { requestJson } from '@/common/http/requestJson'
import { ShopError } from '@/common/http/ShopError'
import { platform } from '@/common/platform'
import { filledText, record, type JsonRecord } from '@/common/tools/read'
import type { CloudAuth, CloudUser } from '../Cloud'
import { cloudRefusal, type CloudRefusal } from '../cloudRefusal'
import { app } from './app'

// `getAuth` would also load the library's sign-in dialogs, for which an iPhone's web view waits for ever.
// Its usual place for the sign-in is a database, which a page that Safari has frozen could hold up for the next one.
const auth = initializeAuth(app, { persistence: browserLocalPersistence })

/** The word for an unknown address; most projects have the same one for a wrong password. */
const unknownAccount = new Set(['auth/user-not-found', 'auth/invalid-credential'])

const refusals: Record<string, CloudRefusal> = {
  'auth/code-expired': 'bad-code',
  // The account was there, and took another password.
  'auth/email-already-in-use': 'wrong-password',
  'auth/invalid-credential': 'wrong-password',
  'auth/invalid-phone-number': 'bad-number',
  'auth/invalid-verification-code': 'bad-code',
  'auth/missing-phone-number': 'bad-number',
  'auth/quota-exceeded': 'too-many-requests',
  'auth/too-many-requests': 'too-many-requests',
  'auth/wrong-password': 'wrong-password',
}

/** Puts the library's failures into words for the shopper. */
async function ask<Answer>(request: Promise<Answer>): Promise<Answer> {
  try {
    return await request
  } catch (error) {
    if (!(error instanceof FirebaseError)) throw error
    const refusal = refusals[error.code]
    if (refusal) throw cloudRefusal(refusal, error)
    const isOffline = error.code === 'auth/network-request-failed'
    throw new ShopError(isOffline ? 'offline' : 'broken', undefined, { cause: error })
  }
}

async function user(): Promise<CloudUser | undefined> {
  await auth.authStateReady()
  const { currentUser } = auth
  if (!currentUser) return undefined
  const { emailVerified: isEmailVerified, phoneNumber } = currentUser
  const email = currentUser.email?.toLowerCase()
  return { email, isEmailVerified, address: (isEmailVerified ? email : phoneNumber) ?? undefined }
}

export const firebaseAuth: CloudAuth = {
  user,

  async refresh() {
    await auth.authStateReady()
    await ask(auth.currentUser?.reload() ?? Promise.resolve())
    // The access rules go by what the token says.
    await ask(auth.currentUser?.getIdToken(true) ?? Promise.resolve(''))
    return user()
  },

  watch: (listener) => auth.onAuthStateChanged(listener),

  async signIn(email, password) {
    const account = signInWithEmailAndPassword(auth, email, password).catch((error: unknown) => {
      if (!(error instanceof FirebaseError && unknownAccount.has(error.code))) throw error
      return createUserWithEmailAndPassword(auth, email, password)
    })
    await ask(account)
  },

  async signInWith(provider, { access = '', id, profile }) {
    const credentials = {
      google: () => GoogleAuthProvider.credential(null, access),
      facebook: () => FacebookAuthProvider.credential(access),
      apple: () => new OAuthProvider('apple.com').credential({ idToken: id, accessToken: access }),
    }
    const { user: owner } = await ask(signInWithCredential(auth, credentials[provider]()))
    if (provider === 'apple') await keepAppleName(owner, record(profile))
  },

  async sendCode(phoneNumber, onCode) {
    const verificationId = await (platform.isDevice
      ? sendFromApp(phoneNumber, onCode)
      : ask(sendFromPage(phoneNumber)))
    return {
      async confirm(code) {
        const credential = PhoneAuthProvider.credential(verificationId, code)
        const { user: owner } = await ask(signInWithCredential(auth, credential))
        return { phoneNumber: owner.phoneNumber ?? phoneNumber, idToken: await owner.getIdToken() }
      },
    }
  },

  async sendEmailCheck() {
    await auth.authStateReady()
    if (auth.currentUser) await ask(sendEmailVerification(auth.currentUser))
  },

  sendPasswordReset: (email) => ask(sendPasswordResetEmail(auth, email)),

  async changePassword(current, next) {
    await auth.authStateReady()
    const { currentUser } = auth
    if (!currentUser?.email) return
    const proof = EmailAuthProvider.credential(currentUser.email, current)
    await ask(reauthenticateWithCredential(currentUser, proof))
    await ask(updatePassword(currentUser, next))
  },

  async idToken() {
    await auth.authStateReady()
    return auth.currentUser ? ask(auth.currentUser.getIdToken()) : undefined
  },

  signOut: () => auth.signOut(),
}

/** Apple tells the name only once, when the shopper first signs in. The realtime database of the project keeps it. */
async function keepAppleName(owner: User, profile: JsonRecord): Promise<void> {
  const { user: appleId, email, givenName, familyName } = profile
  const fullName = [givenName, familyName].filter(filledText).join(' ')
  const id = filledText(appleId)?.replaceAll('.', '')
  if (!id || !fullName) return
  await requestJson(joinAddress(shop.firebaseDatabaseUrl, `${encodeURIComponent(id)}.json`), {
    method: 'PUT',
    query: { auth: await owner.getIdToken() },
    body: { email, fullName },
  })
}

/** Google checks, mostly unseen, that a person is asking. */
async function sendFromPage(phoneNumber: string): Promise<string> {
  const place = document.body.appendChild(document.createElement('div'))
  const person = new RecaptchaVerifier(auth, place, { size: 'invisible' })
  try {
    return await new PhoneAuthProvider(auth).verifyPhoneNumber(phoneNumber, person)
  } finally {
    person.clear()
    place.remove()
  }
}

/**
 * What the app uses of `@capacitor-firebase/authentication`. Only a shop with sign-in by phone adds it to its phone
 * projects.
 */
interface PhoneAuthentication {
  signInWithPhoneNumber(options: { phoneNumber: string; skipNativeAuth: true }): Promise<void>
  addListener<Name extends keyof PhoneEvents>(
    name: Name,
    listener: (event: PhoneEvents[Name]) => void,
  ): Promise<{ remove(): Promise<void> }>
}

interface PhoneEvents {
  phoneCodeSent: { verificationId: string }
  phoneVerificationCompleted: { verificationCode?: string }
  phoneVerificationFailed: { message: string }
}

const authentication = registerPlugin<PhoneAuthentication>('FirebaseAuthentication')

/** The listeners for the SMS that was sent last. */
let listeners: { remove(): Promise<void> }[] = []

/** The phone itself proves that the app is asking. Android may read the message long after it was sent. */
async function sendFromApp(phoneNumber: string, onCode: (code: string) => void): Promise<string> {
  for (const listener of listeners) void listener.remove()
  return new Promise((resolve, reject) => {
    const send = async () => {
      listeners = await Promise.all([
        authentication.addListener('phoneCodeSent', ({ verificationId }) => resolve(verificationId)),
        authentication.addListener('phoneVerificationCompleted', ({ verificationCode = '' }) =>
          onCode(verificationCode),
        ),
        authentication.addListener('phoneVerificationFailed', ({ message }) =>
          reject(new ShopError('refused', message)),
        ),
      ])
      await authentication.signInWithPhoneNumber({ phoneNumber, skipNativeAuth: true })
    }
    send().catch(reject)
  })
}
