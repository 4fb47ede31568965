import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { MainTabControlDelegate, showHome, useNavigator, useReplacePage } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import styles from './EmptyWishlist.module.css'

export const EmptyWishlist = observer(function EmptyWishlist() {
  const isTab = !useNavigator().canPop
  const replacePage = useReplacePage()
  const search = () => (isTab ? MainTabControlDelegate.changeTab('search') : replacePage('/search'))
  return (
    <Empty
      icon="heart"
      title={S.noFavoritesYet}
      text={S.emptyWishlistSubtitle}
      action={
        <div className={styles.ways}>
          <Button wide onClick={showHome}>
            {S.startShopping}
          </Button>
          <Button wide look="soft" icon="search" onClick={search}>
            {S.searchForItems}
          </Button>
        </div>
      }
    />
  )
})
