import { filledText, record } from './read'

/** In which sizes the shop has its pictures, by the address of the original: what stands in `srcset`. */
const known = new Map<string, string>()

/** Learns the sizes of a picture, where a reply of the shop names them. */
export function learnPictureSizes(image: unknown): void {
  const { src, srcset } = record(image)
  const [address, sizes] = [filledText(src), filledText(srcset)]
  if (address && sizes) known.set(address, sizes)
}

export function pictureSizes(address: string | undefined): string | undefined {
  return address === undefined ? undefined : known.get(address)
}
