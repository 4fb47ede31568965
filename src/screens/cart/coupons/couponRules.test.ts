/*
 * Checks the coupon rules with one shopper and small coupons that set just the fields a case is
 * about. The first table covers who gets to see a coupon, depending on email, search text and
 * settings; the second counts remaining uses for a shopper and for a guest. The last two tests
 * place dates around the present moment.
 */
import { expect, it } from 'vitest'
import { withSettings } from '@/common/config/withSettings'
import { DAY } from '@/common/tools/milliseconds'
import { Coupon } from '@/entities/Coupon'
import { isExpiringSoon, isListed, usesLeft } from './couponRules'

/**
 * The capital differs from the address in forAnn, so the match has to ignore case.
 */
const ann = { id: '7', email: 'Ann@shop.example' }
const inDays = (days: number) => new Date(Date.now() + days * DAY)
const forAnn = { emailRestrictions: ['ann@shop.example'] }
const forBob = { emailRestrictions: ['bob@shop.example'] }

it.each<[string, Partial<Coupon>, search: string, settings: object, listed: boolean]>([
  ['for everybody', {}, '', {}, true],
  ['for the shopper', forAnn, '', {}, true],
  ['for all of the house', { emailRestrictions: ['*@SHOP.example'] }, '', {}, true],
  ['for somebody else', forBob, '', {}, false],
  ['found by a part of its code', {}, 'xab', {}, true],
  ['found by its description', { description: 'All PLANTS' }, ' plants', {}, true],
  ['of somebody else, by a part of its code', forBob, 'xab', {}, false],
  ['of somebody else, by its whole code', forBob, 'xabcx', {}, true],
  ['not found', {}, 'hats', {}, false],
  ['expired', { dateExpires: inDays(-1) }, '', {}, true],
  ['expired, where those are hidden', { dateExpires: inDays(-1) }, '', { ShowExpiredCoupons: false }, false],
  ['for everybody, in a secret list', {}, '', { ShowAllCoupons: false }, false],
  ['for the shopper, in a secret list', forAnn, '', { ShowAllCoupons: false }, true],
  ['in a secret list, by a part of its code', {}, 'xab', { ShowAllCoupons: false }, false],
  ['in a secret list, by its whole code', {}, 'xAbcx', { ShowAllCoupons: false }, true],
  ['without a code', { code: '' }, '', {}, false],
])('lists a coupon %s', async (_, fields, search, advancedSettings, listed) => {
  // The fields come after the default code, so a case can replace it, as the one with an empty
  // code does.
  const coupon = new Coupon({ code: 'XABCX', ...fields })
  await withSettings({ advancedSettings }, () => expect(isListed(coupon, search, ann)).toBe(listed))
})

// In the fourth case Ann appears in usedBy by id and by email, so 3 - 2 leaves 1, while a guest
// has no count. Six uses of five give 0, not -1. In the last case the shop's limit leaves 1 and
// Ann's own 3; the smaller counts.
it.each<[Partial<Coupon>, left: number | undefined, leftForGuest: number | undefined]>([
  [{ usageCount: 9 }, undefined, undefined],
  [{ usageLimit: 5, usageCount: 2 }, 3, 3],
  [{ usageLimit: 5, usageCount: 6 }, 0, 0],
  [{ usageLimitPerUser: 3, usedBy: ['7', '8', ann.email] }, 1, undefined],
  [{ usageLimit: 9, usageCount: 8, usageLimitPerUser: 3 }, 1, 1],
])('counts the uses that are left of %j', (fields, left, leftForGuest) => {
  const coupon = new Coupon(fields)
  expect([usesLeft(coupon, ann), usesLeft(coupon, undefined)]).toEqual([left, leftForGuest])
})

it('ends a coupon at its hour', () => {
  expect([-1, 1].map((hours) => new Coupon({ dateExpires: inDays(hours / 24) }).isExpired)).toEqual([
    true,
    false,
  ])
})

it('warns three days before the end', () => {
  // The expired coupon gets no warning either, so the time left needs a lower bound as well as an
  // upper one.
  const warned = [-1, 2, 5].map((days) => isExpiringSoon(new Coupon({ dateExpires: inDays(days) })))
  expect(warned).toEqual([false, true, false])
})
