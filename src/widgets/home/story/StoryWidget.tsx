import { useNavigator } from '@/routes'
import { HeaderView } from '@/kit/HeaderView'
import { ScrollRow } from '@/kit/list/ScrollRow'
import type { StoryConfig } from './readStory'
import { StoryCard } from './StoryCard'
import { StoryCollection } from './StoryCollection'
import styles from './StoryWidget.module.css'

/** Small pictures of all stories. A tap opens the whole pages at that one. */
export function StoryWidget(config: StoryConfig) {
  const { name, countColumn, radius, stories } = config
  const navigator = useNavigator()
  // Each card is a whole page that is drawn smaller, so that its words stand where they will.
  const style = { '--columns': countColumn, '--scale': 1 / countColumn - 0.027, '--corner': `${radius}px` }
  return (
    <div className={styles.stories} style={style}>
      <HeaderView headerText={name} />
      <ScrollRow gap={5}>
        {stories.map((story, i) => (
          <button
            // oxlint-disable-next-line react/no-array-index-key -- two stories may be alike
            key={i}
            type="button"
            className={styles.card}
            aria-label={story.contents.map(({ title }) => title).join(' ') || `${name} ${i + 1}`}
            onClick={() =>
              void navigator.push(() => <StoryCollection {...config} first={i} />, { style: 'fade' })
            }
          >
            <span className={styles.page}>
              <StoryCard story={story} />
            </span>
          </button>
        ))}
      </ScrollRow>
    </div>
  )
}
