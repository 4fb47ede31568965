import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import { loadPrivacyTerms } from '@/messages/privacyTerms'
import { Loaded } from '@/models/tools/Loaded'
import { useRetry } from '@/models/tools/useRetry'
import { useAfterFirstLayout } from '@/routes'
import { Failure } from '@/kit/Failure'
import { Page } from '@/kit/Page'
import { Skeleton } from '@/kit/Skeleton'
import styles from './PrivacyScreen.module.css'

/** What a shopper agrees to by opening an account. */
export const PrivacyScreen = observer(function PrivacyScreen() {
  const [terms] = useState(() => new Loaded<string>())
  useAfterFirstLayout(() => void terms.load(loadPrivacyTerms))
  useRetry(terms)
  const { value, message, reload } = terms
  return (
    <Page title={S.agreeWithPrivacy} padded narrow>
      {message === undefined ? (
        <p className={styles.terms}>{value ?? <Skeleton lines={16} />}</p>
      ) : (
        <Failure error={message} onRetry={reload} />
      )}
    </Page>
  )
})
