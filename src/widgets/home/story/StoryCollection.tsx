import { observer } from 'mobx-react-lite'
import { useMemo, useState } from 'react'
import { S } from '@/messages/S'
import { useClosePage, useNavigator } from '@/routes'
import { Carousel } from '@/kit/carousel/Carousel'
import { ScrollingPageIndicator } from '@/kit/carousel/ScrollingPageIndicator'
import { Empty } from '@/kit/Empty'
import { IconButton } from '@/kit/IconButton'
import { Page } from '@/kit/page/Page'
import { PageHeading } from '@/kit/page/PageHeading'
import { openTarget } from '../openTarget'
import type { Target } from '../readTarget'
import type { StoryConfig } from './readStory'
import { StoryCard } from './StoryCard'
import styles from './StoryCollection.module.css'

interface StoryCollectionProps extends Pick<StoryConfig, 'name' | 'stories' | 'isHorizontal'> {
  /** The story to begin with. */
  first?: number
  /** It is what a tab shows, so there is nothing to close. */
  isTab?: boolean
}

/** Stories that fill the screen, one after the other. */
export const StoryCollection = observer(function StoryCollection({
  name,
  stories,
  isHorizontal,
  first = 0,
  isTab = false,
}: StoryCollectionProps) {
  const navigator = useNavigator()
  const closePage = useClosePage()
  const [place, setPlace] = useState({ page: first, duration: 0 })

  // Memoised, since the position changes with each frame of a swipe.
  const pages = useMemo(() => {
    const open = (target: Target) => {
      void openTarget(target, navigator)
      // The stories would otherwise still cover the home page when the shopper comes back to it.
      if (target.page?.kind === 'tab') closePage()
    }
    return (
      <Carousel
        className={styles.pages}
        shown={first}
        vertical={!isHorizontal}
        sparing
        onMove={(page, duration) => setPlace({ page, duration })}
      >
        {stories.map((story, i) => (
          // oxlint-disable-next-line react/no-array-index-key -- two stories may be alike
          <StoryCard key={i} story={story} onTap={open} />
        ))}
      </Carousel>
    )
    // oxlint-disable-next-line react/exhaustive-deps -- `closePage` is new each time, and closes the same page
  }, [stories, isHorizontal, first, navigator])

  return (
    <div className={styles.screen}>
      {stories.length > 0 && <PageHeading className="visually-hidden">{name}</PageHeading>}
      {stories.length > 0 ? (
        pages
      ) : (
        <Page>
          <Empty icon="book_open" title={S.noStory} />
        </Page>
      )}
      <div className={styles.dots}>
        <ScrollingPageIndicator {...place} count={stories.length} />
      </div>
      {!isTab && (
        <IconButton icon="x" label={S.close} size={28} className={styles.close} onClick={() => closePage()} />
      )}
    </div>
  )
})
