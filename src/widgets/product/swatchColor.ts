import { colorNameTable } from '@/common/config/colors'

/** The CSS colour for a name like "Dark Blue". Absent when neither `colorNameTable` nor the browser knows the name. */
export function swatchColor(name: string): string | undefined {
  const words = name.toLowerCase().split(' ')
  const known = colorNameTable[words.join('_')]
  if (known) return known
  return CSS.supports('color', words.join('')) ? words.join('') : undefined
}
