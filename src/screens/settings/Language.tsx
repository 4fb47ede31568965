import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { errorText } from '@/common/http/ShopError'
import { getLanguages } from '@/common/languages'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { ListCard, ListRow } from '@/kit/list/ListRow'
import { reloadPage } from '@/kit/loading/reloadPage'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { Page } from '@/kit/page/Page'
import { Ring } from '@/kit/Spinner'
import { showFailure } from '@/kit/useRequest'
import styles from './settings.module.css'

/** Chooses the language of the app. */
export const Language = observer(function Language() {
  const { app } = useModels()
  /** Its texts are on their way. */
  const [asked, setAsked] = useState<string>()
  // Older browsers don't ask again for code that failed to load, and the texts are such code.
  const reload = { label: S.refresh, onClick: () => void reloadPage().catch(showFailure) }
  const choose = async (code: string) => {
    setAsked(code)
    try {
      await app.changeLanguage(code)
    } catch (error) {
      setAsked(undefined)
      showSnackBar(errorText(error), { action: reload })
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
