/** Where the shop's pictures lie. The path of a picture says all that is needed to draw it. */
export const uploads = '/wp-content/uploads/'

/** A product's picture: what stands there, in which colour, before which wall, seen how. */
export function shotPath(
  thing: string,
  dye: string | undefined,
  tone: string,
  view: string,
  props: string[] = [],
): string {
  return `${uploads}products/${[thing, dye ?? 'plain', tone, view, ...props].join('_')}.svg`
}

/** What a table holds under a name that came with a request. */
export function entry<T>(table: Record<string, T>, name: string): T | undefined {
  return Object.hasOwn(table, name) ? table[name] : undefined
}
