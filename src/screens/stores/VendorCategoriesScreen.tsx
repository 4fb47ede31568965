import { observer } from 'mobx-react-lite'
import { Activity, useState } from 'react'
import { mapSettings } from '@/common/config'
import { S } from '@/messages/S'
import { useNavigator } from '@/routes'
import { Segments } from '@/kit/form/Segments'
import { IconButton } from '@/kit/IconButton'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import CategoriesScreen from '@/screens/categories/CategoriesScreen'
import { StoreScreen } from './StoreScreen'
import styles from './VendorCategoriesScreen.module.css'

interface VendorCategoriesScreenProps {
  /** How the categories show, as in the tab that has nothing else. */
  layout?: string | undefined
}

/** A marketplace's stores and its categories, of which one shows, and a way to the map of the stores. */
export default observer(function VendorCategoriesScreen({ layout }: VendorCategoriesScreenProps) {
  const navigator = useNavigator()
  const [shown, setShown] = useState<'stores' | 'categories'>('stores')
  return (
    <Page
      grey={shown === 'stores'}
      ownScroller
      bar={
        <AppBar
          title={shown === 'stores' ? S.stores : S.categories}
          middle={
            <Segments
              label={S.stores}
              options={[
                { value: 'stores', label: S.stores },
                { value: 'categories', label: S.categories },
              ]}
              value={shown}
              onChange={setShown}
            />
          }
          end={
            mapSettings.tilesUrl && (
              <IconButton icon="map_pin" label={S.map} onClick={() => void navigator.pushNamed('/map')} />
            )
          }
        />
      }
    >
      <div className={styles.views}>
        <Activity mode={shown === 'stores' ? 'visible' : 'hidden'}>
          <StoreScreen />
        </Activity>
        <Activity mode={shown === 'categories' ? 'visible' : 'hidden'}>
          <CategoriesScreen layout={layout} bar={null} />
        </Activity>
      </div>
    </Page>
  )
})
