/** What another service says about its account's owner, in the form that the shop checks. */
export interface SocialProof {
  token: string
}

/**
 * The accounts of other services that a shopper can sign in with. Each call shows that service's own dialog and
 * answers `undefined` when the shopper closes it. `loginSettings` shows the buttons of what is installed.
 */
export interface SocialSignIn {
  google?(): Promise<SocialProof | undefined>
  facebook?(): Promise<SocialProof | undefined>
  apple?(): Promise<SocialProof | undefined>
  signOut?(): Promise<void>
}
