/*
 * Sends signed and unsigned addresses to a shop and checks the status of the answer. The client's
 * own signing code makes the signatures, so the cases also show that both sides build the same
 * text to sign.
 */
import { expect, test } from 'vitest'
import { withQuery } from '@/common/http/address'
import { signQuery } from '@/common/http/oauth'
import { openShop } from '../testShop.ts'

const url = 'http://shop.test/wp-json/wc/v2/products'
const keys = { consumerKey: 'ck_demo', consumerSecret: 'cs_demo' }
/**
 * Holds signs on which encoders differ: a space, a plus, an umlaut, and the quote, brackets and
 * asterisks that encodeURIComponent leaves alone.
 */
const query = { search: "50% & more, it's (all) für *you*+", page: 1, per_page: 2 }

// Slicing off 4 letters removes "http", so the same address can be asked over https. The changed
// query adds its parameter after signing.
test.each([
  ['a signature', withQuery(url, signQuery(url, query, keys)), 200],
  ['another secret', withQuery(url, signQuery(url, query, { ...keys, consumerSecret: 'cs_x' })), 401],
  ['another key', withQuery(url, signQuery(url, query, { ...keys, consumerKey: 'ck_x' })), 401],
  ['a changed query', `${withQuery(url, signQuery(url, query, keys))}&status=any`, 401],
  ['no signature', url, 401],
  ['the keys over plain http', `${url}?consumer_key=ck_demo&consumer_secret=cs_demo`, 401],
  ['the keys over https', `https${url.slice(4)}?consumer_key=ck_demo&consumer_secret=cs_demo`, 200],
  ['a wrong secret over https', `https${url.slice(4)}?consumer_key=ck_demo&consumer_secret=cs_x`, 401],
])('answers %s', async (_, address, status) => {
  const { shop } = openShop()
  const ask = async () => (await shop.fetch(new Request(address))).status
  expect(await ask()).toBe(status)
  // A signed address works once.
  if (address.includes('oauth_nonce')) expect(await ask()).toBe(401)
})
