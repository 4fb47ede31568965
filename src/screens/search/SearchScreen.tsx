import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useContext, useEffect, useRef, useState } from 'react'
import { hideKeyboard } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useAddress, type SearchArguments } from '@/routes'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { WayBack } from '@/kit/page/WayBack'
import { SearchFilter } from './SearchFilter'
import { SearchInput } from './SearchInput'
import { SearchResults } from './SearchResults'
import styles from './SearchScreen.module.css'
import { SearchStart } from './SearchStart'
import { SearchVisit } from './SearchVisit'
import { Suggestions } from './Suggestions'

interface SearchScreenProps extends SearchArguments {
  /** Begins with the keyboard up. */
  opensKeyboard?: boolean
}

/** The search of the whole shop: as a tab, and as a page over the others. */
export default observer(function SearchScreen({ opensKeyboard, ...asked }: SearchScreenProps) {
  const models = useModels()
  const [visit] = useState(() => new SearchVisit(models, asked))
  const { search, shows } = visit
  useAddress('/search', visit.address)
  const isPage = useState(useContext(WayBack)?.canPop)[0]
  const content = useRef<HTMLDivElement>(null)
  useEffect(() => visit.close, [visit])
  // New results begin at the top.
  useEffect(
    () =>
      reaction(
        () => [visit.shows, search.searchText, search.filter],
        () => content.current?.closest('[data-scroller]')?.scrollTo({ top: 0 }),
      ),
    [visit, search],
  )

  const submit = (text: string) => {
    visit.submit(text)
    hideKeyboard()
  }
  const input = (
    <SearchInput visit={visit} onSubmit={submit} opensKeyboard={opensKeyboard} canCancel={!isPage} />
  )
  const filter = <SearchFilter visit={visit} />
  return (
    <Page
      padded
      narrow
      bar={
        isPage ? (
          <AppBar title={S.search} middle={input}>
            {filter}
          </AppBar>
        ) : (
          <AppBar title={S.search} folds>
            <div className={styles.field}>{input}</div>
            {filter}
          </AppBar>
        )
      }
    >
      <div ref={content} className={styles.content}>
        {shows === 'start' && <SearchStart visit={visit} onChoose={submit} />}
        {shows === 'suggestions' && <Suggestions visit={visit} onChoose={submit} />}
        {shows === 'results' && <SearchResults search={search} />}
      </div>
    </Page>
  )
})
