import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { ListCard, ListRow } from '@/kit/list/ListRow'
import { Page } from '@/kit/page/Page'
import styles from './settings.module.css'

/** Chooses the currency in which prices show. */
export const Currencies = observer(function Currencies() {
  const { app } = useModels()
  return (
    <Page title={S.currencies} grey padded narrow>
      <div className={styles.cards}>
        <ListCard>
          {app.currencies.map((currency) => (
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
