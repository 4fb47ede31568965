import { observer } from 'mobx-react-lite'
import { settingsBackgroundImage, shopName } from '@/common/config'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { rootNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { Icon } from '@/kit/Icon'
import { Picture } from '@/kit/Picture'
import styles from './AccountHead.module.css'

/** Says who is signed in, or offers to sign in where the shop lets people do so. */
export const AccountHead = observer(function AccountHead({
  background = settingsBackgroundImage,
}: {
  background?: string | undefined
}) {
  const { app, user: account } = useModels()
  const { user } = account
  // In a custom property, a relative address would be resolved against the style sheet.
  const picture = new URL(background, document.baseURI).href
  return (
    <section className={styles.head} style={{ '--picture': `url("${picture}")` }}>
      <span className={styles.avatar}>
        <Picture
          src={user?.picture}
          alt=""
          height="100%"
          fallback={<Icon name={app.lacksPlugin ? 'shopping_bag' : 'user'} size={26} />}
        />
      </span>
      {user ? (
        <div className={styles.texts}>
          <h2 className={styles.name}>{user.name.replaceAll('vendelo', '')}</h2>
          {user.email !== user.id && <p className={styles.email}>{user.email}</p>}
        </div>
      ) : app.lacksPlugin ? (
        <h2 className={styles.name}>{shopName}</h2>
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
