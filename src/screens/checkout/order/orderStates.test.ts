import { expect, it } from 'vitest'
import { Order } from '@/entities/Order'
import { paymentOf, type OrderAttempt } from './orderAttempt'
import { nextAttempt, type Answer } from './orderStates'

const answers: Answer[] = [
  { says: 'ordered', order: new Order() },
  { says: 'not ordered' },
  { says: 'refused', reason: new Error() },
  { says: 'given up' },
  { says: 'paid', reference: 'pi_1', amount: 5 },
  { says: 'not paid' },
  { says: 'returned', reference: 'pi_1' },
  { says: 'used' },
  { says: 'unknown' },
]

it.each(['gateway', 'website', 'cash'] as const)(
  'forgets no money of a payment (%s), whatever is answered, and always comes to an end',
  (way) => {
    const start = { id: '1', customer: '7', way, since: 0, order: {}, lines: [] }
    const seen = new Map<string, OrderAttempt>()
    const ends = new Set<string>()
    const nameOf = (attempt: OrderAttempt) => `${attempt.state} ${paymentOf(attempt) ?? ''}`
    const open: OrderAttempt[] = [{ ...start, state: way === 'cash' ? 'sent' : 'paying' }]
    for (const attempt of open) {
      seen.set(nameOf(attempt), attempt)
      for (const answer of answers) {
        const next = nextAttempt(attempt, answer)
        const isSettled = answer.says === 'ordered' || attempt.state === 'returned'
        if (!next) {
          ends.add(nameOf(attempt))
          if (paymentOf(attempt)) expect([nameOf(attempt), answer.says, isSettled]).toContain(true)
        } else if (!seen.has(nameOf(next))) {
          seen.set(nameOf(next), next)
          open.push(next)
        }
      }
    }
    // From each state some way leads to an end.
    const canEnd = (attempt: OrderAttempt, passed: readonly string[] = []): boolean =>
      ends.has(nameOf(attempt)) ||
      answers.some((answer) => {
        const next = nextAttempt(attempt, answer)
        return next !== undefined && !passed.includes(nameOf(next)) && canEnd(next, [...passed, nameOf(next)])
      })
    expect([...seen.values()].filter((attempt) => !canEnd(attempt))).toEqual([])
  },
)
