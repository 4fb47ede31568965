import { observer } from 'mobx-react-lite'
import { advancedSettings } from '@/common/config'
import { S } from '@/generated/S'
import { useModels } from '@/models/useModels'
import { ListCard, ListRow } from '@/widgets/common/ListRow'
import { Page } from '@/widgets/common/Page'
import styles from './settings.module.css'

/** The currencies that prices can be read in. */
export const Currencies = observer(function Currencies() {
  const { app } = useModels()
  return (
    <Page title={S.currencies} grey padded narrow>
      <div className={styles.cards}>
        <ListCard>
          {advancedSettings.Currencies.map((currency) => (
            <ListRow
              key={currency.currencyCode}
              title={`${currency.currency} (${currency.symbol.trim()})`}
              selected={currency.currencyCode === app.currencyCode}
              arrow={false}
              onClick={() => void app.changeCurrency(currency)}
            />
          ))}
        </ListCard>
      </div>
    </Page>
  )
})
