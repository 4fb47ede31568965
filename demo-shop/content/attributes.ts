/*
 * Lists the attributes that describe the shop's goods, and turns the names of each, written as one
 * text, into numbered terms. A term's id follows from its place in that text, and its slug from
 * its name through `slugOf`. All of it is computed once, when the module loads.
 */
import { uploads } from './pictures/paths.ts'
import { slugOf } from './slugOf.ts'
import type { Attribute, Term } from './types.ts'

/** The terms of an attribute from their names. */
function terms(first: number, names: string, describe?: (slug: string) => string): Term[] {
  // The place counts: with 401 as the first id, Black gets 401 and Navy, the fifth name, gets 405.
  // A name put in the middle moves the ids of all that follow it, so add new ones at the end if
  // the others must keep theirs.
  return names.split('|').map((name, index) => {
    const slug = slugOf(name)
    // Without `describe` the description stays undefined. The catalogue's test takes a term's
    // description for the path of a picture and has it drawn, so a sentence in its place would
    // fail there.
    return { id: first + index, slug, name, description: describe?.(slug) }
  })
}

/** The colours have the names that browsers know, so that every swatch finds its paint. */
const colours =
  'Black|White|Gray|Silver|Navy|Blue|Teal|Green|Olive|Khaki|Tan|Beige|Chocolate|Maroon|Red|Coral|Salmon|Pink|Plum|Lavender|Orange|Gold|Yellow'

/**
 * The first ids leave gaps between the ranges: the 23 colours take 401 to 423, and the sizes begin
 * at 431. A list that outgrows its gap would share ids with the next one. The sizes already reach
 * 453, and the heights begin at 461.
 */
export const attributes: Attribute[] = [
  { id: 1, slug: 'pa_color', name: 'Color', terms: terms(401, colours) },
  {
    id: 2,
    slug: 'pa_size',
    name: 'Size',
    terms: terms(431, 'XS|S|SM|M|L|XL|4|6|8|36|37|38|39|40|41|42|43|44|45|One size|Single|Double|King'),
  },
  { id: 3, slug: 'pa_height', name: 'Height', terms: terms(461, '60 cm|90 cm|120 cm|150 cm|180 cm') },
  {
    id: 4,
    slug: 'pa_color-image',
    name: 'Pattern',
    terms: terms(
      471,
      'Sea stripe|Terracotta check|Sage dots|Sand wave',
      (slug) => `${uploads}patterns/${slug}.svg`,
    ),
  },
  {
    id: 5,
    slug: 'pa_brand',
    name: 'Brand',
    terms: terms(
      481,
      'Aldermoor|Brightwell|Cove & Cliff|Fennick|Halden|Lowtide|Marrow & Oak|Nordvik|Pennyroyal|Solana|Tamsin Grey|Wrenfield',
    ),
  },
  { id: 6, slug: 'pa_storage', name: 'Storage', terms: terms(501, '64 GB|128 GB|256 GB|512 GB') },
  { id: 7, slug: 'pa_pack', name: 'Pack', terms: terms(511, '250 g|500 g|1 kg|Pack of 6|Pack of 12') },
]
