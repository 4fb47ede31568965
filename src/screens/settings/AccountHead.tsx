import { observer } from 'mobx-react-lite'
import { settingsBackgroundImage } from '@/common/config'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { rootNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { Icon } from '@/kit/Icon'
import { Picture } from '@/kit/Picture'
import styles from './AccountHead.module.css'

/** Says who is signed in, or offers to sign in. */
export const AccountHead = observer(function AccountHead({
  background = settingsBackgroundImage,
}: {
  background?: string | undefined
}) {
  const { user } = useModels().user
  // In a custom property, a relative address would be resolved against the style sheet.
  const picture = new URL(background, document.baseURI).href
  return (
    <section className={styles.head} style={{ '--picture': `url("${picture}")` }}>
      <span className={styles.avatar}>
        {user?.picture ? <Picture src={user.picture} alt="" ratio={1} /> : <Icon name="user" size={26} />}
      </span>
      {user ? (
        <div className={styles.texts}>
          <h2 className={styles.name}>{user.name.replaceAll('vendelo', '')}</h2>
          {user.email !== user.id && <p className={styles.email}>{user.email}</p>}
        </div>
      ) : (
        <>
          <h2 className={styles.name}>{S.loginToYourAccount}</h2>
          <Button wide className={styles.signIn} onClick={() => void rootNavigator.pushNamed('/login')}>
            {S.signIn}
          </Button>
        </>
      )}
    </section>
  )
})
