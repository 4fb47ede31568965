import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { loadPrivacyTerms } from '@/messages/privacyTerms'
import { useLoaded } from '@/models/tools/useLoaded'
import { LoadedView } from '@/kit/LoadedView'
import { Page } from '@/kit/Page'
import { Skeleton } from '@/kit/Skeleton'
import styles from './PrivacyScreen.module.css'

/** What a shopper agrees to by opening an account. */
export const PrivacyScreen = observer(function PrivacyScreen() {
  const terms = useLoaded(loadPrivacyTerms)
  return (
    <Page title={S.agreeWithPrivacy} padded narrow>
      <LoadedView of={terms} placeholder={<Skeleton lines={16} />}>
        {(words) => <p className={styles.terms}>{words}</p>}
      </LoadedView>
    </Page>
  )
})
