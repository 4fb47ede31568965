import { Picture } from '@/kit/Picture'
import type { Target } from '../readTarget'
import type { Story } from './readStory'
import styles from './StoryCard.module.css'
import { StoryText } from './StoryText'

interface StoryCardProps {
  story: Story
  /** Without it the card only shows. */
  onTap?: (target: Target) => void
}

/** The page of a story: a picture with words on it, some of which lead somewhere. It takes all the room there is. */
export function StoryCard({ story, onTap }: StoryCardProps) {
  return (
    <div className={styles.story}>
      <div className={styles.picture}>
        <Picture src={story.image} alt="" height="100%" />
      </div>
      <div className={styles.contents}>
        {story.contents.map((content, i) => {
          const { target, padding, margin, paddingContent } = content
          const words = <StoryText content={content} />
          return (
            // oxlint-disable-next-line react/no-array-index-key -- two lines may be alike
            <div key={i} style={{ padding: paddingContent }}>
              <div style={{ padding, margin }}>
                {target && onTap ? (
                  <button type="button" onClick={() => onTap(target)}>
                    {words}
                  </button>
                ) : (
                  words
                )}
              </div>
            </div>
          )
        })}
      </div>
    </div>
  )
}
