/*
 * Offers four layouts by name, each with a title and a function that writes the document. The
 * shop's own is handed back as it is, and the starter comes from a JSON file and ignores what it
 * is given. The market and the magazine pass the own document through `changeLayout`, so they
 * state just what differs and follow the shop in the rest.
 */
import { readFileSync } from 'node:fs'
import { uploads } from '../pictures/paths.ts'
import { changeLayout } from './changeLayout.ts'
import { accountRows } from './layoutDocument.ts'

type Json = Record<string, unknown>

interface WholeLayout {
  title: string
  /** Makes the document from the shop's own, whose pictures lie below `origin`. */
  write: (own: Json, origin: string) => Json
}

/**
 * `more` is spread last, so it can add fields or replace one of the first three.
 */
const tab = (layout: string, icon: string, label: string, more: Json = {}) => ({
  layout,
  icon,
  label,
  ...more,
})
const cart = tab('cart', 'shopping_bag', 'Cart')

const page = `<!doctype html><meta name="viewport" content="width=device-width"><body style="font:18px/1.5 sans-serif;padding:24px">
<h1>Open every day</h1><p>From nine to seven, by the water.</p>`

/** Documents to begin with, by the name that a visitor chooses. */
export const wholeLayouts: Readonly<Record<string, WholeLayout>> = {
  shop: { title: 'The shop’s own', write: (own) => own },
  starter: {
    title: 'What a new shop starts with',
    // Read anew on each call, relative to the working directory; a missing or malformed file
    // throws here and not when the module loads.
    write: () => JSON.parse(readFileSync('public/lib/config/config_en.json', 'utf8')) as Json,
  },
  market: {
    title: 'A market: stores, a map, wishes',
    // Objects are merged and lists replaced: `StickyHeader` stays in `Setting`, while the tabs are
    // all new. No `HorizonLayout` is given, so the home page stays too. The three colours below
    // pair with three titles by index, so the lists must be equally long.
    write: (own) =>
      changeLayout(own, {
        Setting: { MainColor: '#B4432F', ProductDetail: 'halfSizeImageType', ProductListLayout: 'columns' },
        TabBar: [
          tab('home', 'home', 'Home'),
          tab('vendors', 'package', 'Stores', { categoryLayout: 'sideMenu', showChat: true }),
          tab('map', 'map_pin', 'Map'),
          tab('wishlist', 'heart', 'Wishes'),
          cart,
          tab('profile', 'user', 'Account', { settings: accountRows }),
        ],
        OnBoarding: {
          layout: 'liquid',
          data: ['#0E7C7B', '#B4432F', '#3F74C8'].map((background, i) => ({
            title: ['Eleven makers', 'One cart', 'Every parcel on its way'][i],
            desc: 'Each store packs its own.',
            image: 'assets/images/onboarding-delivery.png',
            background,
          })),
        },
      }),
  },
  magazine: {
    title: 'A magazine: stories, journal, pages of its own',
    write: (own, origin) => {
      // Relies on the logo being the first section of the own home page.
      const [logo, ...others] = own['HorizonLayout'] as Json[]
      // The sections keep the order of the home page and not that of this list: story, animated
      // banner, video, journal, then instagram.
      const sections = others.filter(({ layout }) =>
        ['story', 'blog', 'video', 'instagram', 'bannerAnimated'].includes(String(layout)),
      )
      const story = sections.find(({ layout }) => layout === 'story')
      // The new `HorizonLayout` is a list, so `changeLayout` also drops the vertical layouts.
      // `Background` is merged and keeps its colour and height beside the new type. In the second
      // tab the story comes first and `tab` after it, so that layout, icon and label are the
      // tab's; without a story section only those three would be left.
      return changeLayout(own, {
        Setting: {
          MainColor: '#3D348B',
          ColorTabbar: '#1B1D26',
          TabBarIconColor: '#A9B1BE',
          ActiveTabBarIconColor: '#FFFFFF',
          ProductDetail: 'fullSizeImageType',
          StickyHeader: false,
        },
        Background: { type: 'wave' },
        TabBar: [
          tab('home', 'home', 'Home'),
          { ...story, ...tab('story', 'book_open', 'Stories') },
          tab('blog', 'file_text', 'Journal', { name: 'Journal', limit: 10, type: 'imageOnTheRight' }),
          tab('postScreen', 'info', 'About', { pageId: 25501, pageTitle: 'About us' }),
          tab('html', 'clock', 'Hours', { data: Buffer.from(page).toString('base64') }),
          tab('static', 'map_pin', 'Visit', {
            data: {
              background: '#F5A742',
              container: {
                height: 0.4,
                image: { url: `${origin}${uploads}banners/harbour.svg`, align: { x: 0, y: 0 } },
                header: {
                  text: 'By the water',
                  color: '#FFFFFF',
                  background: '#3D348B',
                  padding: { horizontal: 16, vertical: 8 },
                  align: { x: 0, y: 0.6 },
                },
              },
              subHeader: '12 Quayside Walk',
              description: 'The coffee is free, and the good chair is by the window.',
            },
          }),
          tab('page', 'globe', 'Terms', { title: 'Terms of sale', url: `${origin}/terms` }),
        ],
        HorizonLayout: [
          logo,
          { layout: 'header_text', title: 'Slow news from the quay', fontSize: 28 },
          ...sections,
        ],
      })
    },
  },
}
