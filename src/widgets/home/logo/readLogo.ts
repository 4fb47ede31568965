import { HexColor } from '@/common/tools/HexColor'
import { filledText, flag, type JsonRecord } from '@/common/tools/read'

export interface LogoProps {
  /** Shows the button that opens the side menu. */
  readonly showMenu: boolean
  readonly showLogo: boolean
  /** Shows the button that opens the search page. */
  readonly showSearch: boolean
  /** The address of another logo than the shop's usual one. */
  readonly image?: string
  /** The name of the shop, beside the logo. */
  readonly name?: string
  /** The colour of the buttons, or the background of the app bar. */
  readonly color?: string
}

export function readLogo(entry: JsonRecord): LogoProps {
  return {
    showMenu: flag(entry.showMenu) ?? false,
    showLogo: flag(entry.showLogo) ?? false,
    showSearch: flag(entry.showSearch) ?? false,
    image: filledText(entry.image),
    name: filledText(entry.name),
    color: HexColor(entry.color),
  }
}
