/*
 * Flattens a nested tree of categories into one list in which each sub-category points to its
 * parent by id. The list is filled while the module loads, depth first, so a parent stands before
 * whatever lies below it. `categoryOf` then searches that list by slug. Slugs and picture paths
 * both come from the name, so renaming a category changes the two together.
 */
import { uploads } from './pictures/paths.ts'
import { slugOf } from './slugOf.ts'
import type { Category } from './types.ts'

/** The names of sub-categories by their ids. One with categories below it has these beside its name. */
interface Branches {
  /**
   * The plain text is the short form for a category with nothing below it; the pair allows any
   * depth, as the branches of its second part may hold pairs again.
   */
  [id: number]: string | readonly [name: string, below: Branches]
}

/** Each top category with what it is about and its sub-categories. */
const tree: [id: number, name: string, description: string, below: Branches][] = [
  [
    19,
    'Clothing',
    'Easy layers in linen, cotton and wool, cut to be worn for years.',
    {
      101: 'Shirts & Tops',
      102: 'Dresses & Skirts',
      103: 'Trousers & Shorts',
      104: 'Coats & Knitwear',
      105: 'Swimwear',
    },
  ],
  [
    21,
    'Shoes',
    'From the first run of the morning to the last dance.',
    { 111: 'Sneakers', 112: 'Boots', 113: 'Sandals & Flats' },
  ],
  [
    24,
    'Bags & Travel',
    'Bags that carry a laptop on Monday and a picnic on Saturday.',
    { 121: 'Backpacks', 122: 'Handbags', 123: 'Luggage' },
  ],
  [
    25,
    'Accessories',
    'The small things that finish an outfit.',
    { 131: 'Watches & Jewellery', 132: 'Eyewear', 133: 'Hats & Scarves' },
  ],
  [
    27,
    'Home & Living',
    'Furniture, plants and good light for rooms that are lived in.',
    {
      141: 'Furniture',
      142: 'Lighting',
      143: 'Decor',
      144: [
        'Plants',
        {
          201: ['House Plants', { 211: 'Leafy Plants', 212: 'Cacti' }],
          202: 'Cut Flowers',
          203: 'Garden & Balcony',
        },
      ],
      145: 'Bath',
      146: ['Workshop', { 204: 'Hand Tools' }],
    },
  ],
  [29, 'Kitchen', 'Honest tools for people who cook on a Tuesday.', { 151: 'Cookware', 152: 'Tableware' }],
  [
    30,
    'Electronics',
    'Sound, pictures and quiet machines that last.',
    { 161: 'Audio', 162: 'Cameras', 163: 'Computers', 164: 'Gaming' },
  ],
  [31, 'Beauty', 'Short lists of ingredients, in glass where we can.', {}],
  [
    32,
    'Toys & Games',
    'For rainy afternoons and long summers.',
    { 171: 'For Little Ones', 172: 'Games & Puzzles' },
  ],
  [
    33,
    'Sports & Outdoors',
    'Gear for the court, the water and the hills.',
    { 181: 'Ball Sports', 182: 'Camping', 183: 'Water & Wheels' },
  ],
  [34, 'Books & Stationery', 'Paper worth writing on and pages worth turning.', {}],
  [35, 'Music', 'Instruments for beginners, and for those who never stopped.', {}],
  [36, 'Food & Drink', 'From small makers whom we know by name.', {}],
  [37, 'Gifts & Experiences', 'When you want to give time rather than things.', {}],
]

/**
 * Has to stand before the loop, which fills it at once. The functions further down may be called
 * already, because function declarations are hoisted; a `const` is not usable before its line has
 * run.
 */
export const categories: Category[] = []
// Top categories are written as a list of tuples, so they keep the order in which they stand and
// not that of their ids. They get no parent, which is what marks them as the top.
for (const [id, name, description, below] of tree) {
  categories.push(category(id, name, description))
  addBelow(id, below)
}

/**
 * Adds the branches below one parent, and calls itself for what lies below those. From Home &
 * Living (27) it adds Plants (144), then with 144 as the parent House Plants (201), then with 201
 * Leafy Plants (211) and Cacti (212), and only then returns to Cut Flowers (202). An empty object
 * ends the descent.
 */
function addBelow(parent: number, branches: Branches): void {
  // Keys that are whole numbers come out in ascending order, however they were written down. To
  // change the order of sub-categories one has to change their ids.
  for (const [key, entry] of Object.entries(branches)) {
    // Brings both forms to one shape: a plain name becomes a pair with no branches, so the lines
    // below need no second case.
    const [name, below] = typeof entry === 'string' ? [entry, {}] : entry
    // Object keys arrive as text. Left so, "144" would never equal the 144 in a product's list of
    // categories.
    const id = Number(key)
    categories.push(category(id, name, '', parent))
    addBelow(id, below)
  }
}

/**
 * Without a `parent` the field is undefined. Sub-categories pass an empty description, as the tree
 * has none for them.
 */
function category(id: number, name: string, description: string, parent?: number): Category {
  const slug = slugOf(name)
  // The picture's file is named by the slug, so a new or renamed category also needs a drawing
  // under that slug, or the catalogue's test reports its path.
  return { id, slug, name, description, parent, picture: `${uploads}categories/${slug}.svg` }
}

/** A category by its slug; a wrong one is a slip of the pen that must not reach the shop. */
export function categoryOf(slug: string): Category {
  // `find` stops at the first match, so of two categories with the same slug the later one could
  // not be reached: names have to differ across the whole tree, not just within a branch. The
  // local `category` hides the function of that name in here.
  const category = categories.find((each) => each.slug === slug)
  // Throwing stops the work on the first wrong slug and names it, where an undefined category
  // would show up later and further away.
  if (!category) throw new Error(`No category is called ${slug}`)
  return category
}
