import { DAY } from '../../src/common/tools/milliseconds.ts'
import { withOddNames } from './oddNames.ts'
import { tones } from './pictures/tones.ts'
import type { Catalogue, Product } from './types.ts'

interface Assortment {
  title: string
  /** What is sold, made from the shop's own goods. */
  choose: (own: Catalogue) => Catalogue
}

/** What the shop sells, by the name that a visitor chooses. */
export const assortments: Readonly<Record<string, Assortment>> = {
  shop: { title: 'The shop’s own', choose: (own) => own },
  odd: { title: 'With names and slugs in other alphabets', choose: withOddNames },
  large: {
    title: '500 products, for long lists',
    choose: (own) => ({ ...own, products: fill(own.products, 500) }),
  },
}

/** The shop's products, followed by as many copies of them as are missing. */
function fill(own: readonly Product[], count: number): Product[] {
  return Array.from({ length: count }, (_, index) => {
    const product = own[index % own.length]!
    const edition = Math.floor(index / own.length)
    return edition === 0 ? product : copy(product, edition)
  })
}

const walls = Object.keys(tones)

/** Another edition of a product, older and before other walls: no two products share a picture. */
function copy(product: Product, edition: number): Product {
  const idOf = ({ id }: { id: number }) => id + edition * 1_000_000
  const repaint = (path: string) => {
    const [thing, dye, wall = '', ...view] = path.split('_')
    return [thing, dye, walls[(walls.indexOf(wall) + edition) % walls.length], ...view].join('_')
  }
  const changed = {
    id: idOf(product),
    slug: `${product.slug}-${edition + 1}`,
    name: `${product.name} ${edition + 1}`,
    created: new Date(product.created.getTime() - edition * 400 * DAY),
    pictures: product.pictures.map(repaint),
  }
  if (product.type !== 'variable') return { ...product, ...changed }
  const variations = product.variations.map((variation) => ({
    ...variation,
    id: idOf(variation),
    picture: variation.picture && repaint(variation.picture),
  }))
  return { ...product, ...changed, variations }
}
