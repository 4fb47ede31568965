/**
 * The CSS colour of a hex text from a configuration, with the opacity in front when there are eight digits:
 * "#26a69a", "8026A69A". None when it isn't one.
 */
export function HexColor(text: unknown): string | undefined {
  const [, opacity = '', color] = /^#?([\da-f]{2})?([\da-f]{6})$/i.exec(String(text)) ?? []
  return color && `#${color}${opacity}`
}
