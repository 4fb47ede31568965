/*
 * Checks the lists kept on the device through the two models that show them, wishes and recently
 * opened products. A second model made on the same storage plays the restarted app, so what it
 * shows must have been written before. Changes show at once but are stored later, which is why
 * `settle` comes before a look at what was kept.
 */
import { autorun } from 'mobx'
import { expect, test } from 'vitest'
import { productGone, ShopError } from '@/common/http/ShopError'
import { openStorage } from '@/common/storage'
import { pause } from '@/common/tools/pause'
import { Product } from '@/entities/Product'
import { Services } from '@/services/Services'
import { RecentModel } from '../RecentModel'
import { WishListModel } from '../WishListModel'

const product = (id: string) => new Product({ id, name: `Product ${id}`, price: 5, inStock: true })
const idsOf = (products: readonly Product[]) => products.map(({ id }) => id).join(' ')
const settle = () => pause(5)

test('a heart tapped right after a restart is added to what was kept and can be read', async () => {
  // `null` and the record without an id are skipped on reading, which leaves 1 and 2.
  await openStorage('vendelo').set('wishlist', [
    null,
    product('1').toJson(),
    { name: 'Lost' },
    product('2').toJson(),
  ])
  const wishList = new WishListModel()
  wishList.addToWishlist(product('3'))
  // Product 1 isn't shown yet, as the stored list is still unread. The removal counts
  // nevertheless, because it is applied to the stored list as well: 1 2 becomes 1 2 3, then 2 3.
  wishList.removeToWishlist(product('1'))
  expect(wishList.has(product('3'))).toBe(true)
  await settle()
  expect(idsOf(wishList.products)).toBe('2 3')
  wishList.addToWishlist(product('2'))
  const restarted = new WishListModel()
  await settle()
  expect(idsOf(restarted.products)).toBe('2 3')
  expect(restarted.products[0]?.name).toBe('Product 2')
})

test('wishes of last month show what the shop says by now, and stay as they are without an answer', async () => {
  const kept = ['1', '2', '3'].map((id) => product(id).toJson())
  await openStorage('vendelo').set('wishlist', kept)
  Services.install({
    async getProduct(id) {
      if (id === '1') return new Product({ ...product(id), price: 9 })
      // A product that is gone is shown as out of stock; one that couldn't be asked for keeps its
      // old state.
      throw id === '2' ? new ShopError('refused', '', { code: productGone }) : new ShopError('offline')
    },
  })
  await new WishListModel().renewOld('en')
  const restarted = new WishListModel()
  await settle()
  const shown = restarted.products.map(({ id, price, inStock }) => [id, price, inStock])
  expect(shown).toEqual([
    ['1', 9, true],
    ['2', 5, false],
    ['3', 5, true],
  ])
})

test('wishes follow at once into another language', async () => {
  Services.install({
    getProduct: async (id, { lang } = {}) => new Product({ ...product(id), name: `${id} ${lang}` }),
  })
  const wishList = new WishListModel()
  wishList.addToWishlist(product('1'))
  const names = []
  for (const lang of ['en', 'de']) {
    await wishList.renewOld(lang)
    names.push(wishList.products[0]?.name)
  }
  expect(names).toEqual(['1 en', '1 de'])
})

test('a heart tapped draws no heart of another product', () => {
  const wishList = new WishListModel()
  const drawn: string[] = []
  const hearts = ['1', '2', '3'].map((id) => autorun(() => drawn.push(`${id} ${wishList.has({ id })}`)))
  wishList.addToWishlist(product('2'))
  // Each `autorun` draws once when it is made, which gives the first three entries.
  expect(drawn.slice(3)).toEqual(['2 true'])
  for (const stop of hearts) stop()
})

test('the twenty products opened last stay, the newest first, also over a restart', async () => {
  const recent = new RecentModel()
  for (let id = 1; id <= 20; id++) recent.addRecentProduct(product(String(id)))
  await settle()
  const restarted = new RecentModel()
  // Both changes come before the stored 20 to 1 are read. On those, 18 moves to the front without
  // changing the length, then 21 makes one too many and 1 falls out.
  restarted.addRecentProduct(product('18'))
  restarted.addRecentProduct(product('21'))
  await settle()
  const ids = '21 18 20 19 17 16 15 14 13 12 11 10 9 8 7 6 5 4 3 2'
  expect(idsOf(restarted.products)).toBe(ids)
})
