import { observer } from 'mobx-react-lite'
import { errorText, isRefusal } from '@/common/http/ShopError'
import { isLostCode } from '@/common/lostCode'
import { S } from '@/messages/S'
import { Button } from '@/kit/Button'
import { refreshPage } from '@/kit/useRequest'
import styles from './Trouble.module.css'
import { useRemedy } from './useRemedy'

interface TroubleProps {
  error: unknown
  /** Absent where the page has a button of its own for it. */
  onRetry?: () => void
}

/** What stands in the way, and the way past it: a refusal has to be put right, all else is worth another try. */
export const Trouble = observer(function Trouble({ error, onRetry }: TroubleProps) {
  const remedyOf = useRemedy()
  const isOfShop = isRefusal(error) && !error.code?.startsWith('payment_')
  // What a gateway refuses may be paid in another way, which the shopper has before them.
  const retry = isLostCode(error) ? refreshPage : onRetry
  const way = isOfShop ? remedyOf(error) : retry && { label: S.refresh, go: retry }
  return (
    <div className={styles.trouble} role="alert">
      <span>{errorText(error)}</span>
      {way && (
        <Button look="plain" size="s" danger onClick={way.go}>
          {way.label}
        </Button>
      )}
    </div>
  )
})
