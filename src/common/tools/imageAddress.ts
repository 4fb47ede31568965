import { advancedSettings, serverSettings } from '@/common/config'

export type kSize = 'small' | 'medium' | 'large'

/** The address of a picture in another size, where the shop offers sizes. */
export function formatImage(address: string, size: kSize = 'medium'): string {
  if (serverSettings.type === 'presta') return prestashopImage(address, size)
  if (!(serverSettings.isCacheImage ?? advancedSettings.kIsResizeImage)) return address
  const [, name = address, extension = ''] = /^(.*?)(\.[^./]*)?$/s.exec(address) ?? []
  return extension === '.jpeg' ? address : `${name}-${size}${extension}`
}

function prestashopImage(address: string, size: kSize): string {
  return address.includes('?') ? address.replace('?', `/${size}_default?`) : `${address}/${size}_default`
}
