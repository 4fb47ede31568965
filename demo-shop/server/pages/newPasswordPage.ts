import type { Shop } from '../Shop.ts'
import { sitePage } from './sitePage.ts'

/** Where the link of a mail leads whoever has forgotten a password. */
export function newPasswordPage(shop: Shop): string {
  return sitePage(
    shop,
    'New password',
    `<h1>New password</h1><form method="post" class="card">
<label>Password<input type="password" name="password" required autocomplete="new-password"></label>
<button class="first">Save</button></form>`,
  )
}
