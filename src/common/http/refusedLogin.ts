/** `tell` is called when the shop refuses somebody who is signed in: it may no longer know the login. */
export const refusedLogin = { tell: () => {} }
