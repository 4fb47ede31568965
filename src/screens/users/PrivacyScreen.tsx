import { observer } from 'mobx-react-lite'
import { privacyPage, shopName } from '@/common/config'
import { S } from '@/messages/S'
import { Page } from '@/kit/page/Page'
import { PostScreen } from '../pages/PostScreen'
import styles from './PrivacyScreen.module.css'

/** What a shopper agrees to by opening an account: the owner's own page, or what any shop can say. */
export const PrivacyScreen = observer(function PrivacyScreen() {
  if (privacyPage) return <PostScreen pageId={privacyPage} pageTitle={S.agreeWithPrivacy} />
  return (
    <Page title={S.agreeWithPrivacy} padded narrow>
      <p className={styles.terms}>{S.neutralTerms(shopName)}</p>
    </Page>
  )
})
