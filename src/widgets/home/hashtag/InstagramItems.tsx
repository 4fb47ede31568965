/*
 * Loads the posts of one hashtag and lays them out as a sideways band of columns, each with two
 * square pictures. A tap opens the post's page on Instagram by its id. While nothing is loaded, or
 * fewer than two posts came back, the section renders nothing.
 */
import { observer } from 'mobx-react-lite'
import { instagramUrl } from '@/common/config'
import { joinAddress } from '@/common/http/address'
import { inGroups } from '@/common/tools/inGroups'
import { Services } from '@/services/Services'
import { useLoaded } from '@/models/tools/useLoaded'
import { LongList } from '@/kit/list/LongList'
import { useRetry } from '@/kit/loading/useRetry'
import { Picture } from '@/kit/Picture'
import { openWebPage } from '@/widgets/webPage/openWebPage'
import { TitledSection } from '../TitledSection'
import styles from './InstagramItems.module.css'
import type { HashtagProps } from './readHashtag'

/** Two rows of pictures that people have posted under a hashtag. They show only once they are there. */
export const InstagramItems = observer(function InstagramItems({ title, tag }: HashtagProps) {
  // Both hooks have to stay above the early return below, since React needs the same hooks in the
  // same order on each render.
  const posts = useLoaded(() => Services.getHashtagPosts(tag), tag)
  useRetry(posts)

  // A picture without one below it is left out.
  const pairs = inGroups(posts.value ?? [], 2).filter(({ items }) => items.length === 2)
  // Five posts make two columns and the fifth is dropped; a single post makes none.
  if (pairs.length === 0) return null
  // Buttons are numbered down each column: `column` 3 with `row` 1 gives 3 * 2 + 1 + 1 = 8.
  return (
    <TitledSection title={title}>
      <LongList items={pairs} layout="band" itemWidth={160} itemShare={0.38}>
        {({ items }, column) => (
          <div className={styles.column}>
            {items.map(({ id, image }, row) => (
              <button
                key={id}
                type="button"
                aria-label={`${title ?? tag} ${column * 2 + row + 1}`}
                className={styles.post}
                onClick={() =>
                  void openWebPage(joinAddress(instagramUrl, `p/${encodeURIComponent(id)}/`), title)
                }
              >
                <Picture src={image} alt="" ratio={1} />
              </button>
            ))}
          </div>
        )}
      </LongList>
    </TitledSection>
  )
})
