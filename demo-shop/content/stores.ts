import { inDays } from './days.ts'
import { uploads } from './pictures/paths.ts'
import type { Store } from './types.ts'

const pictures = (slug: string) => ({
  banner: `${uploads}stores/${slug}-banner.svg`,
  logo: `${uploads}stores/${slug}-logo.svg`,
})

export const stores: Store[] = [
  {
    id: 3,
    slug: 'the-green-corner',
    name: 'The Green Corner',
    about:
      'A small nursery by the creek. We grow house plants that forgive a missed watering, and pot them in clay from the next village.',
    address: {
      firstName: 'Mara',
      lastName: 'Lindqvist',
      street: '4 Creekside Lane',
      city: 'Dubai',
      state: 'DU',
      postcode: '00000',
      country: 'AE',
      email: 'mara@green-corner.example',
      phone: '+971 4 555 0142',
    },
    location: { lat: 25.2637, lng: 55.3044 },
    ...pictures('the-green-corner'),
    social: {
      instagram: 'https://www.instagram.com/green-corner.example',
      fb: 'https://www.facebook.com/green-corner.example',
    },
    featured: true,
    registered: inDays(-840),
  },
  {
    id: 4,
    slug: 'north-bench',
    name: 'North Bench',
    about:
      'Two carpenters, one long bench. Chairs, frames and tools in oak and ash, oiled by hand and mended for free as long as we live.',
    address: {
      firstName: 'Idris',
      lastName: 'Okafor',
      street: '27 Foundry Yard',
      street2: 'Unit 3',
      city: 'Sharjah',
      state: 'SH',
      postcode: '00000',
      country: 'AE',
      email: 'bench@north-bench.example',
      phone: '+971 6 555 0127',
    },
    location: { lat: 25.3374, lng: 55.4121 },
    ...pictures('north-bench'),
    social: {
      instagram: 'https://www.instagram.com/north-bench.example',
      youtube: 'https://www.youtube.com/@north-bench.example',
    },
    featured: true,
    registered: inDays(-610),
  },
  {
    id: 5,
    slug: 'second-sound',
    name: 'Second Sound',
    about:
      'We repair, tune and sell what makes music: headphones with parts that can be changed, and instruments with a story.',
    address: {
      firstName: 'Noor',
      lastName: 'Haddad',
      street: '9 Old Radio Street',
      city: 'Abu Dhabi',
      state: 'AZ',
      postcode: '00000',
      country: 'AE',
      email: 'noor@second-sound.example',
      phone: '+971 2 555 0163',
    },
    location: { lat: 24.4667, lng: 54.3667 },
    ...pictures('second-sound'),
    social: { twitter: 'https://twitter.com/second-sound.example' },
    featured: true,
    registered: inDays(-395),
  },
  {
    id: 6,
    slug: 'pantry-no-8',
    name: 'Pantry No. 8',
    about:
      'Honey, chocolate and preserves from eight families. Every jar carries the name of who filled it and the week it was filled.',
    address: {
      firstName: 'Tomas',
      lastName: 'Velez',
      street: '8 Market Arcade',
      city: 'Dubai',
      state: 'DU',
      postcode: '00000',
      country: 'AE',
      email: '',
      phone: '+971 4 555 0188',
    },
    location: { lat: 25.2048, lng: 55.2708 },
    ...pictures('pantry-no-8'),
    social: {},
    featured: true,
    registered: inDays(-220),
  },
  {
    id: 7,
    slug: 'salt-and-sail',
    name: 'Salt & Sail',
    about: 'Gear for days that end with sand in the car. We rent, sell and mend everything that floats.',
    address: {
      firstName: 'Keanu',
      lastName: 'Perera',
      street: '1 Marina Steps',
      city: 'Ras Al Khaimah',
      state: 'RK',
      postcode: '00000',
      country: 'AE',
      email: 'ahoy@salt-and-sail.example',
      phone: '+971 7 555 0119',
    },
    location: { lat: 25.7895, lng: 55.9432 },
    ...pictures('salt-and-sail'),
    social: { instagram: 'https://www.instagram.com/salt-and-sail.example' },
    featured: false,
    registered: inDays(-96),
  },
]

export function storeOf(slug: string): Store {
  const store = stores.find((each) => each.slug === slug)
  if (!store) throw new Error(`No store is called ${slug}`)
  return store
}
