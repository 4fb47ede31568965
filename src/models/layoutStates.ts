/** What the app knows of its layout while it asks the shop. */
export type Known =
  /** Nothing in this language: at a start the splash stands. */
  | 'nothing'
  /** What was there before: the page of the last visit, or one that has been open for an hour. Prices may have changed. */
  | 'before'
  /** The layout of now. Its sections ask for their products. */
  | 'layout'
  /** The layout of now with all products, as a companion plugin keeps it ready. */
  | 'home page'

export type News =
  /** The device has found what the last visit ended with. */
  | 'last visit'
  /** The layout has come. The home page with all products may still come. */
  | 'layout'
  /** That has come, too. */
  | 'home page'
  /** The shop keeps none ready, or doesn't tell it although the layout has changed. */
  | 'no home page'
  /** The shop doesn't tell it, and the layout hasn't changed. */
  | 'no news'

/**
 * What shows next. News that aren't here change nothing, and failures are no news: nothing that shows makes way for one.
 * What comes first shows first, and from then on the page changes once, when the shop has said all.
 */
const table: Readonly<Record<Known, Partial<Record<News, Known>>>> = {
  nothing: { 'last visit': 'before', layout: 'layout' },
  before: { 'home page': 'home page', 'no home page': 'layout', 'no news': 'layout' },
  layout: { 'home page': 'home page' },
  'home page': {},
}

export const nextLayout = (known: Known, news: News): Known | undefined => table[known][news]
