/*
 * Composes the sections of the home page as plain objects. Small helpers turn the slugs of
 * categories, tags, products and stores into the ids that the sections carry, so the list itself
 * stays readable. Texts go through `say`, which is made for the given language, and paths through
 * `picture`, which the caller supplies. `stories` receives both and builds the one section whose
 * entries have nested contents.
 */
import { categoryOf } from '../categories.ts'
import { productId } from '../products/index.ts'
import { storeOf } from '../stores.ts'
import { tagOf } from '../tags.ts'
import { speaking, type Say } from './words.ts'

type Section = Record<string, unknown>
/** The address of one of the shop's pictures. */
type Picture = (path: string) => string

/**
 * Sections carry ids while the list is written in slugs, so ids can be renumbered without touching
 * the page.
 */
const category = (slug: string) => categoryOf(slug).id
const tag = (slug: string) => tagOf(slug).id

/** The sections of the home page from top to bottom: goods, and between them pictures that lead further in. */
export function home(language: string, picture: Picture): Section[] {
  const say = speaking(language)
  // The picture goes by the slug, so a category added to the row of icons needs an
  // `icons/<slug>.svg` as well. The name is the category's own and doesn't pass through `say`.
  const icon = (slug: string) => ({
    category: category(slug),
    name: categoryOf(slug).name,
    image: picture(`icons/${slug}.svg`),
    originalColor: true,
  })
  /** A picture with words on it. */
  const poster = (name: string, goal: Section) => ({ image: picture(`${name}_${language}.svg`), ...goal })
  // The goal of a poster that leads to a category; `poster` spreads it beside the image. Posters
  // have words drawn on them, so there is a file for each language: `banners/sneakers` in `en`
  // becomes `banners/sneakers_en.svg`. Pictures passed straight to `picture`, such as
  // `banners/living.svg`, have one file for all languages.
  const products = (slug: string) => ({ category: category(slug), name: categoryOf(slug).name })

  // The logo must stay first, because the magazine in `wholeLayouts.ts` takes the first section
  // for its top and picks others by their `layout`. A kind may occur more than once: `bannerImage`
  // stands here three times, and a change that `changeLayout` makes by that kind reaches all
  // three.
  return [
    { layout: 'logo', showMenu: true, showLogo: true, showSearch: false },
    { layout: 'header_search', text: say('What are you looking for?'), height: 72, padding: 16 },
    {
      layout: 'category',
      columns: 5,
      radius: 40,
      wrap: false,
      items: [
        'clothing',
        'shoes',
        'home-living',
        'electronics',
        'plants',
        'kitchen',
        'toys-games',
        'beauty',
      ].map(icon),
    },
    {
      layout: 'bannerImage',
      isSlider: true,
      design: 'default',
      autoPlay: true,
      intervalTime: 5,
      radius: 16,
      padding: 16,
      items: [
        poster('banners/sneakers', products('sneakers')),
        poster('banners/living', products('furniture')),
        poster('banners/summer', { tag: tag('summer'), name: say('Summer is packed') }),
        poster('banners/tea', { product: productId('enamel-teapot'), name: 'Enamel Teapot' }),
        poster('banners/music', { vendor: storeOf('second-sound').id, name: 'Second Sound' }),
      ],
    },
    { layout: 'saleOff', name: say('Ending soon'), page: 1, limit: 10 },
    { layout: 'twoColumn', name: say('Bestsellers'), tag: tag('bestseller'), page: 1, limit: 12 },
    stories(say, picture),
    {
      layout: 'threeColumn',
      name: say('Just in'),
      tag: tag('new-in'),
      page: 1,
      limit: 12,
      isSnapping: true,
    },
    {
      layout: 'bannerImage',
      padding: 10,
      items: [
        poster('tiles/gifts', {
          tag: tag('gift-idea'),
          name: say('Give something'),
          ratio: 1.125,
          padding: 6,
          radius: 16,
        }),
        poster('tiles/pantry', { ...products('food-drink'), ratio: 1.125, padding: 6, radius: 16 }),
      ],
    },
    { layout: 'card', name: say('Chosen by us'), featured: true, page: 1, limit: 8 },
    { layout: 'featuredVendors', name: say('Our makers'), columnCount: 3 },
    {
      layout: 'header_text',
      type: 'rotate',
      title: say('Made for'),
      rotate: ['slow mornings', 'long dinners', 'small balconies', 'big adventures'].map(say),
      fontSize: 24,
      padding: 16,
      height: 0.08,
    },
    {
      layout: 'category',
      type: 'image',
      items: ['bags-travel', 'accessories', 'sports-outdoors', 'books-stationery', 'music'].map((slug) => ({
        category: category(slug),
        showText: true,
      })),
    },
    {
      layout: 'staggered',
      name: say('At home'),
      image: picture('banners/living.svg'),
      category: category('home-living'),
      page: 1,
      limit: 12,
    },
    {
      layout: 'bannerAnimated',
      imageBanner: picture('banners/wardrobe.svg'),
      text: say('New season'),
      height: 220,
      padding: 16,
      radius: 16,
      category: category('clothing'),
    },
    { layout: 'largeCardHorizontalListItems', category: category('clothing'), page: 1, limit: 8 },
    { layout: 'listTile', name: say('Under 100'), tag: tag('under-100'), page: 1, limit: 9 },
    {
      layout: 'bannerImage',
      isSlider: true,
      design: 'swiper',
      intervalTime: 400,
      radius: 16,
      items: [
        poster('slides/camping', products('camping')),
        poster('slides/harbour', { vendor: storeOf('salt-and-sail').id, name: 'Salt & Sail' }),
        poster('slides/reading', { tab: 'search', name: say('Search') }),
      ],
    },
    { layout: 'video', url: picture('media/ridge-runner.mp4'), showControl: true },
    {
      layout: 'simpleVerticalListItems',
      name: say('Basics for today'),
      category: category('shoes'),
      page: 1,
      limit: 4,
    },
    { layout: 'fourColumn', name: say('Small presents'), tag: tag('gift-idea'), page: 1, limit: 12 },
    { layout: 'blog', name: say('From the journal') },
    { layout: 'instagram', name: '#slowmornings', tag: 'slowmornings' },
    { layout: 'recentView', name: say('Seen lately') },
  ]
}

/**
 * Takes `say` and `picture` from `home`, so the stories have the same language and address as the
 * rest of the page.
 */
function stories(say: Say, picture: Picture): Section {
  // The three arguments are independent: `story('tea', 'Time for tea', 'tableware')` shows
  // `stories/tea.svg`, puts the translated title on it and links to the category `tableware`. The
  // link holds the id as text, unlike the sections above, which keep it as `category` returns it.
  const story = (name: string, title: string, slug: string) => ({
    urlImage: picture(`stories/${name}.svg`),
    contents: [
      {
        title: say(title),
        link: { type: 'category', value: String(category(slug)), tag: '' },
        typography: {
          font: 'Montserrat',
          fontSize: 28,
          fontStyle: 'bold',
          align: 'center',
          transform: 'full',
        },
        spacing: { padding: {}, margin: {} },
        paddingContent: { top: 0.22, left: 0.1, right: 0.1 },
      },
    ],
  })
  // The magazine finds this section by `layout: 'story'` and spreads all its fields into a tab, so
  // a field added here turns up there too.
  return {
    layout: 'story',
    active: true,
    name: say('Stories'),
    countColumn: 4,
    isHorizontal: true,
    radius: 14,
    data: [
      story('summer', 'Summer is packed', 'hats-scarves'),
      story('plants', 'New plants', 'plants'),
      story('tea', 'Time for tea', 'tableware'),
      story('music', 'Play it loud', 'music'),
      story('harbour', 'On the water', 'water-wheels'),
      story('gifts', 'Give something', 'gifts-experiences'),
    ],
  }
}
