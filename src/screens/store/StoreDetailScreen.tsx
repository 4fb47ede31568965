import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { kDefaultStoreImage, smartChatSettings } from '@/common/config'
import { messengerLinks, phoneLinks } from '@/common/config/contactLinks'
import { S } from '@/messages/S'
import { Store } from '@/entities/Store'
import { useModels } from '@/models/useModels'
import { useAfterFirstLayout, type Routes } from '@/routes'
import { LoadedView } from '@/kit/loading/LoadedView'
import { Page } from '@/kit/page/Page'
import { PictureBar } from '@/kit/page/PictureBar'
import { Picture } from '@/kit/Picture'
import { PictureHaze } from '@/kit/PictureHaze'
import { Tabs } from '@/kit/Tabs'
import { ExpandingBottomSheet } from '@/widgets/cart/ExpandingBottomSheet'
import { chatWith } from '@/widgets/contact/chatWith'
import { SmartChat } from '@/widgets/contact/SmartChat'
import { Gone } from '@/widgets/Gone'
import { ProductList } from '@/widgets/product/ProductList'
import { Contact } from './Contact'
import { Reviews } from './Reviews'
import styles from './StoreDetailScreen.module.css'
import { StoreHead } from './StoreHead'
import { StoreVisit } from './StoreVisit'

/** The page of one store. It opens with what the card already knew, while the shop sends the rest. */
export default observer(function StoreDetailScreen({ id, store: known }: Routes['/store-detail']) {
  const [visit] = useState(() => new StoreVisit(id))
  useAfterFirstLayout(() => void visit.loadDetail())
  return (
    <LoadedView
      of={visit.detail}
      isPage
      isKnown={known !== undefined}
      placeholder={<StorePage visit={visit} store={known ?? new Store({ id })} />}
      gone={known ? undefined : <Gone icon="shopping_bag" />}
    >
      {(store) => <StorePage visit={visit} store={store} />}
    </LoadedView>
  )
})

type Shown = 'products' | 'reviews' | 'contact'

const StorePage = observer(function StorePage({ visit, store }: { visit: StoreVisit; store: Store }) {
  const { app, user } = useModels()
  const [shown, setShown] = useState<Shown>('products')
  const edge = useRef<HTMLDivElement>(null)
  const title = useRef<HTMLDivElement>(null)
  const tabs = useRef<HTMLDivElement>(null)

  const banner = store.name ? (store.banner ?? kDefaultStoreImage) : undefined
  const show = (next: Shown) => {
    setShown(next)
    // Each view begins at its top, once the head has scrolled away.
    const { top = 0 } = tabs.current?.getBoundingClientRect() ?? {}
    if (top < 0) tabs.current?.scrollIntoView()
  }
  return (
    <Page
      bar={<PictureBar title={store.name} edge={edge} heading={title} />}
      corner={
        <>
          <ExpandingBottomSheet />
          {smartChatSettings.EnableSmartChat && !(user.loggedIn && chatWith(store, app)) && (
            <SmartChat contacts={[...phoneLinks(store.phone), ...messengerLinks(store.socials.facebook)]} />
          )}
        </>
      }
      onRefresh={visit.refresh}
    >
      <div className={styles.banner}>
        <PictureHaze src={banner} />
        <Picture src={banner} alt="" eager className={styles.picture} />
      </div>
      <div ref={edge} />
      <StoreHead store={store} title={title} />
      <div ref={tabs} className={styles.tabs}>
        <Tabs
          value={shown}
          onChange={show}
          sticky
          tabs={[
            {
              value: 'products',
              label: S.products,
              content: (
                <div className={styles.products}>
                  <ProductList list={visit.products} isOneStore />
                </div>
              ),
            },
            { value: 'reviews', label: S.readReviews, content: <Reviews visit={visit} /> },
            { value: 'contact', label: S.contact, content: <Contact store={store} /> },
          ]}
        />
      </div>
    </Page>
  )
})
