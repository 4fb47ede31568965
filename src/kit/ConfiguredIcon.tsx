import { useEffect } from 'react'
import { printMistake } from '@/common/log'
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
    // On the website of Feather the names are written with hyphens.
    <NamedIcon name={icon.replaceAll('-', '_')} size={size} />
  )
}

function NamedIcon(glyph: { name: string; size: number }) {
  const { name } = glyph
  useEffect(() => {
    if (name && !document.getElementById(`icon-${name}`)) printMistake(`[layout] no icon is called "${name}"`)
  }, [name])
  return <Glyph {...glyph} />
}
