import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { errorText } from '@/common/http/ShopError'
import { getLanguages } from '@/common/languages'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { ListCard, ListRow } from '@/kit/list/ListRow'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { Page } from '@/kit/page/Page'
import { Ring } from '@/kit/Spinner'
import { refreshPage } from '@/kit/useRequest'
import styles from './settings.module.css'

/** Chooses the language of the app. */
export const Language = observer(function Language() {
  const { app } = useModels()
  /** Its texts are on their way. */
  const [asked, setAsked] = useState<string>()
  const choose = async (code: string) => {
    setAsked(code)
    try {
      await app.changeLanguage(code)
    } catch (error) {
      setAsked(undefined)
      // The texts are code.
      showSnackBar(errorText(error), { action: { label: S.refresh, onClick: refreshPage } })
      return
    }
    if (app.langCode !== code) return
    const again = { label: S.refresh, onClick: () => void choose(code) }
    if (app.layout.message) showSnackBar(app.layout.message, { action: again })
    else showSnackBar(S.languageSuccess, { duration: 2000 })
  }
  return (
    <Page title={S.language} grey padded narrow>
      <div className={styles.cards}>
        <ListCard>
          {getLanguages().map(({ code, name, ownName, icon }) => (
            <ListRow
              key={code}
              start={<img className={styles.flag} src={icon} alt="" />}
              title={name}
              subtitle={code === app.langCode ? undefined : <bdi lang={code}>{ownName}</bdi>}
              selected={code === app.langCode}
              end={code === asked && code !== app.langCode && <Ring />}
              arrow={false}
              onClick={() => void choose(code)}
            />
          ))}
        </ListCard>
      </div>
    </Page>
  )
})
