import { observer } from 'mobx-react-lite'
import { getLanguages } from '@/common/languages'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { ListCard, ListRow } from '@/kit/ListRow'
import { Page } from '@/kit/Page'
import { showSnackBar } from '@/kit/showSnackBar'
import styles from './settings.module.css'

/** Chooses the language of the app. */
export const Language = observer(function Language() {
  const { app } = useModels()
  const choose = async (code: string) => {
    await app.changeLanguage(code)
    if (app.langCode !== code) return
    const again = { label: S.refresh, onClick: () => void choose(code) }
    if (app.message) showSnackBar(app.message, { action: again })
    else showSnackBar(S.languageSuccess, { duration: 2000 })
  }
  return (
    <Page title={S.language} grey padded narrow>
      <div className={styles.cards}>
        <ListCard>
          {getLanguages().map(({ code, name, icon }) => (
            <ListRow
              key={code}
              start={<img className={styles.flag} src={icon} alt="" />}
              title={name}
              selected={code === app.langCode}
              arrow={false}
              onClick={() => void choose(code)}
            />
          ))}
        </ListCard>
      </div>
    </Page>
  )
})
