import type { Models } from '@/models/Models'

/** The shop may have ended the sign-in while the app was in the background. */
export function checkSignIn({ user }: Pick<Models, 'user'>): void {
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'visible') void user.refresh()
  })
}
