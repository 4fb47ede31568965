import { categoryOf } from '../categories.ts'
import { productId } from '../products/index.ts'
import { storeOf } from '../stores.ts'
import { tagOf } from '../tags.ts'
import type { Say } from './words.ts'

type Section = Record<string, unknown>
/** The address of one of the shop's pictures. */
type Picture = (path: string) => string

const category = (slug: string) => categoryOf(slug).id
const tag = (slug: string) => tagOf(slug).id

/** What one sees first: who we are, where to search, and goods. */
export function goods(say: Say, picture: Picture): Section[] {
  return [
    { layout: 'logo', showMenu: true, showLogo: true, showSearch: false },
    {
      layout: 'header_text',
      type: 'rotate',
      title: say('Made for'),
      rotate: ['slow mornings', 'long dinners', 'small balconies', 'big adventures'].map(say),
      fontSize: 24,
      padding: 16,
      height: 0.08,
    },
    { layout: 'header_search', text: say('What are you looking for?'), height: 80, padding: 16 },
    { layout: 'saleOff', name: say('Ending soon'), page: 1, limit: 10 },
    { layout: 'twoColumn', name: say('Bestsellers'), tag: tag('bestseller'), page: 1, limit: 12 },
    {
      layout: 'threeColumn',
      name: say('Just in'),
      tag: tag('new-in'),
      page: 1,
      limit: 12,
      isSnapping: true,
    },
    { layout: 'card', name: say('Chosen by us'), featured: true, page: 1, limit: 8 },
    {
      layout: 'staggered',
      name: say('At home'),
      image: picture('banners/living.svg'),
      category: category('home-living'),
      page: 1,
      limit: 12,
    },
    { layout: 'listTile', name: say('Under 100'), tag: tag('under-100'), page: 1, limit: 9 },
    { layout: 'fourColumn', name: say('Small presents'), tag: tag('gift-idea'), page: 1, limit: 12 },
    { layout: 'recentView', name: say('Seen lately') },
  ]
}

/** Pictures that lead further into the shop. */
export function invitations(say: Say, picture: Picture): Section[] {
  const icon = (slug: string, colours: string[]) => ({
    category: category(slug),
    name: categoryOf(slug).name,
    image: picture(`icons/${slug}.svg`),
    colors: colours,
    originalColor: true,
  })
  const banner = (name: string, goal: Section) => ({ image: picture(`banners/${name}.svg`), ...goal })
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
        paddingContent: { top: 0.12, left: 0.1, right: 0.1 },
      },
    ],
  })

  return [
    {
      layout: 'category',
      columns: 4,
      size: 1.1,
      radius: 30,
      items: [
        icon('clothing', ['#2b8f8c']),
        icon('shoes', ['#3f74c8']),
        icon('home-living', ['#b98a4e']),
        icon('electronics', ['#5d6b7a']),
        icon('plants', ['#4c9a5f']),
        icon('kitchen', ['#d2694a']),
        icon('toys-games', ['#ee8a3c']),
        icon('beauty', ['#c76a7c']),
      ],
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
        banner('sneakers', { category: category('sneakers'), name: categoryOf('sneakers').name }),
        banner('living', { category: category('furniture'), name: categoryOf('furniture').name }),
        banner('summer', { tag: tag('summer'), name: say('Summer is packed') }),
        banner('tea', { product: productId('enamel-teapot') }),
        banner('music', { vendor: storeOf('second-sound').id }),
      ],
    },
    {
      layout: 'bannerImage',
      items: [
        {
          ...banner('gifts', { tag: tag('gift-idea'), name: say('Give something') }),
          radius: 12,
          padding: 6,
        },
        {
          ...banner('pantry', { category: category('food-drink'), name: categoryOf('food-drink').name }),
          radius: 12,
          padding: 6,
        },
      ],
    },
    {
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
      layout: 'bannerAnimated',
      imageBanner: picture('banners/wardrobe.svg'),
      text: say('New season'),
      height: 200,
    },
    { layout: 'largeCardHorizontalListItems', category: category('bags-travel'), page: 1, limit: 8 },
    {
      layout: 'simpleVerticalListItems',
      name: say('Basics for today'),
      category: category('kitchen'),
      page: 1,
      limit: 4,
    },
    { layout: 'featuredVendors', name: say('Our makers'), columnCount: 3 },
    {
      layout: 'bannerImage',
      isSlider: true,
      design: 'swiper',
      intervalTime: 400,
      radius: 16,
      items: [
        banner('camping', { category: category('camping'), name: categoryOf('camping').name }),
        banner('harbour', { vendor: storeOf('salt-and-sail').id }),
        banner('reading', { tab: 'search' }),
      ],
    },
    { layout: 'blog', name: say('From the journal') },
    { layout: 'video', url: picture('media/ridge-runner.mp4'), showControl: true },
    { layout: 'instagram', name: '#slowmornings', tag: 'slowmornings' },
  ]
}
