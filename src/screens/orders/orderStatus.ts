import type { ComponentProps } from 'react'
import { S } from '@/messages/S'
import type { Tag } from '@/kit/Tag'

interface Look {
  name: () => string
  tone?: ComponentProps<typeof Tag>['tone']
}

const cancelled: Look = { name: () => S.orderStatusCancelled }

const looks = new Map<string, Look>([
  ['pending', { name: () => S.orderStatusPending, tone: 'error' }],
  ['processing', { name: () => S.orderStatusProcessing, tone: 'warning' }],
  ['completed', { name: () => S.orderStatusCompleted, tone: 'success' }],
  ['on-hold', { name: () => S.orderStatusOnHold }],
  ['failed', { name: () => S.orderStatusFailed }],
  ['refunded', { name: () => S.orderStatusRefunded }],
  ['cancelled', cancelled],
  ['canceled', cancelled],
])

/** How a status shows. A shop can have some of its own: those show as it names them. */
export function lookOf(status: string): Look {
  return looks.get(status) ?? { name: () => status.charAt(0).toUpperCase() + status.slice(1) }
}
