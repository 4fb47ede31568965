import { colorNameTable } from '@/common/config'

/** The paint of a colour by its name: "Navy Blue". White for a name that neither the shop nor the browser knows. */
export function swatchColor(name: string): string {
  const words = name.toLowerCase().split(' ')
  const known = colorNameTable[words.join('_')]
  if (known) return known
  return CSS.supports('color', words.join('')) ? words.join('') : '#ffffff'
}
