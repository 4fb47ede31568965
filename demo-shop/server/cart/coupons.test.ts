import { expect, test } from 'vitest'
import type { Coupon } from '../../content/index.ts'
import { openShop, small } from '../testShop.ts'

const usual: Coupon = {
  id: 1,
  code: 'gift',
  description: '',
  type: 'fixed_cart',
  amount: 30,
  usageCount: 0,
  usedBy: [],
}

/** Two teas (40) and a chair on sale (80), for customer 2. */
async function use(change: Partial<Coupon>) {
  const { send, signIn } = openShop({ ...small, coupons: [{ ...usual, ...change }] })
  const cart = {
    coupon_code: 'GIFT',
    line_items: [
      { product_id: 10, quantity: 2 },
      { product_id: 12, quantity: 1 },
    ],
  }
  const reply = await send('plumo_woo/coupon', cart, await signIn('ann'))
  return reply.body.discount ?? reply.body.message
}

test.each<[Partial<Coupon>, number]>([
  [{}, 30],
  [{ amount: 500 }, 120],
  [{ type: 'percent', amount: 12.5 }, 15],
  [{ type: 'percent', amount: 50, categories: [1] }, 60],
  [{ type: 'percent', amount: 50, excludeSaleItems: true }, 20],
  [{ type: 'percent', amount: 50, excludedCategories: [2] }, 20],
  [{ type: 'fixed_product', amount: 5, products: [10] }, 10],
  [{ type: 'fixed_product', amount: 30, products: [10] }, 40],
  [{ minimum: 120, maximum: 120, usageLimitPerUser: 1, usedBy: ['3'] }, 30],
  [{ emails: ['*@shop.test'] }, 30],
])('takes off with %o: %d', async (coupon, discount) => expect(await use(coupon)).toBe(discount))

test.each<[Partial<Coupon>, string]>([
  [{ code: 'other' }, 'Coupon "gift" cannot be applied because it does not exist.'],
  [{ expires: new Date(Date.now() - 1000) }, 'Coupon "gift" has expired.'],
  [{ usageLimit: 5, usageCount: 5 }, 'Usage limit for coupon "gift" has been reached.'],
  [{ usageLimitPerUser: 1, usedBy: ['2'] }, 'Usage limit for coupon "gift" has been reached.'],
  [{ emails: ['bob@shop.test'] }, 'Please enter a valid email at checkout'],
  [{ minimum: 120.01 }, 'The minimum spend for coupon "gift" is <span'],
  [{ maximum: 100 }, 'The maximum spend for coupon "gift" is <span'],
  [{ products: [11] }, 'Sorry, coupon "gift" is not applicable to your cart contents.'],
  [{ type: 'percent', categories: [3] }, 'Sorry, coupon "gift" is not applicable to your cart contents.'],
  [{ excludeSaleItems: true }, 'Sorry, coupon "gift" is not valid for sale items.'],
  [{ excludedProducts: [10] }, 'Sorry, coupon "gift" is not applicable to the products: Tea.'],
  [{ excludedCategories: [2] }, 'Sorry, coupon "gift" is not applicable to the categories: Chairs.'],
])('refuses a coupon with %o: %s', async (coupon, message) => expect(await use(coupon)).toContain(message))
