import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { CreditCard } from '@/entities/CreditCard'
import { CardBrand } from './CardBrand'
import { detectCCType } from './cardType'
import styles from './CreditCardWidget.module.css'

interface CreditCardWidgetProps {
  card: CreditCard
  /** Turns the card over: the code is on its back. */
  showBackView: boolean
}

/** The card as it is typed in. Whoever can't see it has the fields. */
export const CreditCardWidget = observer(function CreditCardWidget({
  card: { cardNumber, expiryDate, cardHolderName, cvv },
  showBackView,
}: CreditCardWidgetProps) {
  const type = detectCCType(cardNumber)
  return (
    <div className={styles.stage} aria-hidden="true" dir="ltr">
      <div className={styles.card} data-back={showBackView}>
        <div className={styles.face}>
          <div className={styles.top}>
            <i className={styles.chip} />
            <CardBrand type={type} />
          </div>
          <div className={styles.number}>{cardNumber || 'XXXX XXXX XXXX XXXX'}</div>
          <div className={styles.bottom}>
            <span className={styles.name} dir="auto">
              {cardHolderName || S.cardHolder}
            </span>
            <span>{expiryDate || S.expiredDateHint}</span>
          </div>
        </div>
        <div className={styles.face}>
          <i className={styles.stripe} />
          <div className={styles.signature}>
            <i />
            <span>{cvv || (type === 'americanExpress' ? 'XXXX' : 'XXX')}</span>
          </div>
          <div className={styles.end}>
            <CardBrand type={type} />
          </div>
        </div>
      </div>
    </div>
  )
})
