/*
 * Signs shoppers in to the demo cloud and out again. The ways to sign in all go through `signIn`,
 * which keeps the session from the reply and then restarts the live stream; the other operations
 * act under that session.
 */
import { flag, isRecord, text, type JsonRecord } from '@/common/tools/read'
import type { CloudAuth, CloudUser } from '../Cloud'
import { ask, session } from './ask'
import { live } from './live'

async function user(): Promise<CloudUser | undefined> {
  if (!(await session.get())) return undefined
  const { account } = await ask('account')
  if (!isRecord(account)) return undefined
  const email = text(account['email'])
  const isEmailVerified = flag(account['isEmailVerified']) ?? false
  // An account with an unconfirmed e-mail address and no phone number gets no `address`, though
  // somebody is signed in.
  return { email, isEmailVerified, address: isEmailVerified ? email : text(account['phoneNumber']) }
}

async function signIn(operation: string, proof: JsonRecord): Promise<JsonRecord> {
  const reply = await ask(operation, proof)
  await session.set(text(reply['session']))
  // A stream keeps the headers it was opened with, so it has to start anew, and only after the new
  // session is stored.
  live.restart()
  return reply
}

const listeners = new Set<() => void>()
// One watch on the storage serves all listeners, as `session.watch` offers no way to end it.
session.watch(() => listeners.forEach((listener) => listener()))

export const demoAuth: CloudAuth = {
  user,
  refresh: user,
  watch(listener) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  signIn: async (email, password) => void (await signIn('sign-in', { email, password })),
  signInWith: async (provider, { access, id }) =>
    void (await signIn('sign-in-with', { provider, token: id ?? access })),

  async sendCode(phoneNumber) {
    const { check } = await ask('send-code', { phoneNumber })
    return {
      async confirm(code) {
        const reply = await signIn('confirm-code', { check, code })
        return { phoneNumber: text(reply['phoneNumber']) ?? '', idToken: text(reply['idToken']) ?? '' }
      },
    }
  },

  sendEmailCheck: async () => void (await ask('send-email-check')),
  sendPasswordReset: async (email) => void (await ask('send-password-reset', { email })),
  changePassword: async (current, next) => void (await ask('change-password', { current, next })),

  async idToken() {
    return (await session.get()) ? text((await ask('id-token'))['idToken']) : undefined
  },

  async signOut() {
    // A failed request is ignored, so that the shopper gets signed out here even without a
    // connection.
    await ask('sign-out').catch(() => undefined)
    await session.set(undefined)
    live.restart()
  },
}
