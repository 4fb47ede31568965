import { expect, test } from 'vitest'
import { orderSteps } from './orderSteps'

const createdAt = new Date('2021-03-05T14:03:00')
const dateModified = new Date('2021-12-09T10:00:00')

/** A step that isn't reached stands in brackets; "+" is the day when the order was made, "*" its last change. */
function written(status: string | undefined) {
  return orderSteps({ status, createdAt, dateModified })
    .map(({ title, isReached, date }) => {
      const mark = date === createdAt ? '+' : date === dateModified ? '*' : ''
      return (isReached ? title : `(${title})`) + mark
    })
    .join(', ')
}

test.each([
  ['pending', 'Pending Payment+, (On-hold), (Processing), (Completed)'],
  ['on-hold', 'Pending Payment+, On-hold*, (Processing), (Completed)'],
  ['processing', 'Pending Payment+, On-hold, Processing*, (Completed)'],
  ['completed', 'Pending Payment+, On-hold, Processing, Completed*'],
  ['failed', 'Pending Payment+, Failed*, (Processing), (Completed)'],
  ['refunded', 'Pending Payment+, On-hold, Processing, Completed, Refunded*'],
  ['cancelled', 'Pending Payment+, Failed, Cancelled*'],
  ['at-the-tailor', 'Pending Payment+, (On-hold), (Processing), (Completed)'],
  [undefined, 'Pending Payment+, (On-hold), (Processing), (Completed)'],
])('the way of an order that is %s', (status, steps) => {
  expect(written(status)).toBe(steps)
})
