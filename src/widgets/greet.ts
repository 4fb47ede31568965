import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { showSnackBar } from '@/kit/notices/showSnackBar'

/** Whoever signed in by phone has no name yet, only a number. */
export function greet({ name }: User): void {
  if (/\p{L}/u.test(name)) showSnackBar(`${S.welcome} ${name}!`, { duration: 2500, ofPage: true })
}
