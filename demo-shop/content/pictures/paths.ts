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
