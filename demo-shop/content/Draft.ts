import type { AddOnGroup, Booking, Sale, Stock, Visibility } from './types.ts'

/**
 * A product as one writes it down. `product` completes it: its type follows from what is given here.
 * Lists of short names are one text: "white navy tan".
 */
export interface Draft {
  name: string
  /** The slug, where the name alone wouldn't give a good one. */
  slug?: string
  price: number
  /** The slug of the innermost category. */
  in: string
  /** What is photographed, before which wall, in which views: "sneaker sky stand hover pair". */
  photo: string
  dye?: string
  /** What else stands in the scene. */
  props?: string
  /** One short sentence or two. */
  summary: string
  /** HTML. */
  text: string
  tags?: string
  brand?: string
  /** The slug of the store that sells it. */
  store?: string
  sale?: number | Sale
  stock?: Stock
  /** What one chooses by, with the slugs of the terms. Makes it a variable product. */
  colours?: string
  sizes?: string
  patterns?: string
  heights?: string
  storage?: string
  packs?: string
  /** The choice that the variations leave open: each fits every term of it. */
  open?: 'pa_size' | 'pa_color'
  /** Whether the first term of each choice is chosen from the start. */
  preset?: boolean
  /** What a term costs on top, by its slug. */
  surcharge?: Record<string, number>
  /** The stock of single variations, by their terms: "navy/m". */
  stockOf?: Record<string, Stock>
  details?: Record<string, string>
  addOns?: AddOnGroup[]
  /** The slugs of a group's products. */
  children?: string[]
  /** Where an external product is sold. */
  url?: string
  button?: string
  booking?: Booking
  downloads?: string[]
  video?: string
  minQuantity?: number
  maxQuantity?: number
  weight?: number
  /** Keeps it out of the lists, the search or both. */
  visibility?: Visibility
  featured?: boolean
  /** Days since it came into the shop. */
  age?: number
  sold?: number
}
