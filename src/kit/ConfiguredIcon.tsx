import { Glyph } from './Icon'
import { VendeloImage } from './VendeloImage'

interface ConfiguredIconProps {
  /** A Feather name, or the address or path of a picture. */
  icon: string
  size?: number
}

/** The icon that a configuration names, in the colour of the text around it. */
export function ConfiguredIcon({ icon, size = 22 }: ConfiguredIconProps) {
  return icon.includes('/') ? (
    <VendeloImage url={icon} width={size + 2} tinted />
  ) : (
    <Glyph name={icon} size={size} />
  )
}
