/*
 * Arranges the shop's sign between two optional buttons. Both side boxes are rendered even when
 * they are empty.
 */
import { observer } from 'mobx-react-lite'
import { useModels } from '@/models/useModels'
import { readableIn } from '@/kit/theme'
import { MenuButton } from '../../MenuButton'
import { ShopLogo } from '../../ShopLogo'
import { SearchButton } from '../header/SearchButton'
import styles from './Logo.module.css'
import type { LogoProps } from './readLogo'

/** The logo and the name of the shop, between the menu button and the search button. */
export const Logo = observer(function Logo({
  showMenu,
  showLogo,
  showSearch,
  image,
  name,
  color,
}: LogoProps) {
  const { app } = useModels()
  // The colour is adapted to the light or dark theme. Without one the buttons inherit theirs,
  // which `LogoBar` relies on when it passes undefined.
  const style = { color: color && readableIn(color, app.darkTheme) }
  return (
    <div className={styles.bar}>
      <div style={style}>{showMenu && <MenuButton />}</div>
      <div className={styles.sign}>
        {showLogo && <ShopLogo image={image} />}
        {name && <strong>{name}</strong>}
      </div>
      <div style={style}>{showSearch && <SearchButton />}</div>
    </div>
  )
})
