import { expect, it } from 'vitest'
import { Store } from './Store'

const dokan = {
  id: 7,
  first_name: 'Ann',
  last_name: 'Lee',
  rating: { rating: '4.50', count: 3 },
  location: '25.2,55.3',
  gravatar: 'https://shop.example/ann.png',
  address: { street_1: '1 Elm Road' },
  social: { fb: '', twitter: 'https://social.example/ann' },
}

it.each([
  [
    {},
    { id: '7', name: 'Ann Lee', rating: 4.5, lat: 25.2, lng: 55.3, website: 'https://social.example/ann' },
  ],
  [{ shop_name: 'Ann’s', store_name: 'Ann &amp; Co' }, { name: 'Ann & Co' }],
  [{ location: 'somewhere' }, { name: 'Ann Lee', lat: undefined, lng: undefined }],
  [
    { rating: 'No ratings', gravatar: 5, banner: '6', address: [] },
    { rating: 0, image: undefined, banner: undefined, address: undefined, lat: 25.2 },
  ],
])('reads a store of Dokan with %j', (changes, fields) => {
  expect(Store.fromDokanJson({ ...dokan, ...changes })).toMatchObject(fields)
})

const wcfm = {
  vendor_id: '8',
  vendor_shop_name: 'Ben’s',
  vendor_shop_logo: 'https://a/logo.png',
  vendor_banner: 'b',
}
const settings = {
  gravatar: '112',
  mobile_banner: 'https://a/mobile.png',
  store_lat: '1.5',
  store_lng: '2.5',
  phone: ['555'],
  social: { fb: 'https://social.example/ben', twitter: '' },
}

it.each([
  [undefined, { id: '8', name: 'Ben’s', banner: 'https://a/logo.png', image: undefined }],
  [
    settings,
    {
      image: 'https://a/logo.png',
      banner: 'https://a/mobile.png',
      phone: '555',
      lat: 1.5,
      socials: { facebook: 'https://social.example/ben' },
    },
  ],
  [
    { ...settings, mobile_banner: '113', store_lat: 'north' },
    { banner: 'b', lat: undefined, lng: undefined },
  ],
])('reads a store of WCFM with the settings %j', (settings, fields) => {
  expect(Store.fromWCFMJson({ ...wcfm, settings })).toMatchObject(fields)
})
