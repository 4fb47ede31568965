/*
 * Makes the accounts of the shop: a customer with a history of points, an administrator, and a
 * seller for each store. The sellers are derived from `stores`, so a new store brings its own
 * account, which takes the store's id, uses its address for billing and shipping, and expects a
 * picture named after the owner's first name in lower case. Ids 1 and 2 belong to the other two
 * accounts, so no store may use them. Orders refer to the shopper by id 2.
 */
import { inDays } from './days.ts'
import { uploads } from './pictures/paths.ts'
import { stores } from './stores.ts'
import type { Address, Customer } from './types.ts'

/**
 * The administrator's addresses are copies of this one with another name and email, so a new
 * street or phone here changes both accounts. The shopper's points are signed: 50 + 76 + 89 + 10 -
 * 60 + 47 leaves 212.
 */
const home: Address = {
  firstName: 'Alex',
  lastName: 'Marlow',
  street: '18 Palm View Road',
  street2: 'Apartment 1204',
  city: 'Dubai',
  state: 'DU',
  postcode: '00000',
  country: 'AE',
  email: 'shopper@shop.example',
  phone: '+971505550100',
}

/** The owner of The Green Corner signs in as `vendor`; the other owners by the names of their stores. */
const owners: Customer[] = stores.map((store, index) => ({
  id: store.id,
  username: index === 0 ? 'vendor' : store.slug,
  password: index === 0 ? 'vendor' : store.slug,
  email: store.address.email || `${store.slug}@shop.example`,
  firstName: store.address.firstName,
  lastName: store.address.lastName,
  role: 'seller',
  picture: `${uploads}people/${store.address.firstName.toLowerCase()}.svg`,
  registered: store.registered,
  billing: store.address,
  shipping: store.address,
  points: [],
}))

/** `help` answers for the shop in chats. */
export const customers: Customer[] = [
  {
    id: 2,
    username: 'shopper',
    password: 'shopper',
    email: 'shopper@shop.example',
    firstName: 'Alex',
    lastName: 'Marlow',
    role: 'customer',
    picture: `${uploads}people/alex.svg`,
    registered: inDays(-410),
    billing: home,
    shipping: home,
    points: [
      { id: 1, date: inDays(-410), description: 'Welcome to the shop', points: 50 },
      { id: 2, date: inDays(-164), description: 'Points earned for order 5101', points: 76, order: 5101 },
      { id: 3, date: inDays(-58), description: 'Points earned for order 5102', points: 89, order: 5102 },
      { id: 4, date: inDays(-57), description: 'Review of Everyday Tee', points: 10 },
      { id: 5, date: inDays(-33), description: 'Points redeemed towards purchase', points: -60 },
      { id: 6, date: inDays(-9), description: 'Points earned for order 5104', points: 47, order: 5104 },
    ],
  },
  {
    id: 1,
    username: 'help',
    password: 'help',
    email: 'help@shop.example',
    firstName: 'Robin',
    lastName: 'Hale',
    role: 'administrator',
    picture: `${uploads}people/robin.svg`,
    registered: inDays(-900),
    billing: { ...home, firstName: 'Robin', lastName: 'Hale', email: 'help@shop.example' },
    shipping: { ...home, firstName: 'Robin', lastName: 'Hale', email: 'help@shop.example' },
    points: [],
  },
  ...owners,
]
