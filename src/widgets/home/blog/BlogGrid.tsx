import { observer } from 'mobx-react-lite'
import { inGroups } from '@/common/tools/inGroups'
import { useModels } from '@/models/useModels'
import { useAfterFirstLayout, VendeloNavigate } from '@/routes'
import { LongList } from '@/kit/list/LongList'
import { useOnline } from '@/kit/loading/useOnline'
import { BlogGridItem } from '@/widgets/blog/BlogListItem'
import { PostCardSkeleton } from '@/widgets/blog/PostCard'
import { TitledSection } from '../TitledSection'
import styles from './BlogGrid.module.css'
import type { BlogGridProps } from './readBlogGrid'

/** How many posts there are at most, three below each other. */
const MAX_POSTS = 12
const ROWS = 3

const placeholders = [{ id: '', items: ['0', '1', '2'] }]

/** The newest posts of the blog. */
export const BlogGrid = observer(function BlogGrid({ title }: BlogGridProps) {
  const { list } = useModels().blog
  const isStarted = list.page > 0 || list.isLoading
  useAfterFirstLayout(() => void (isStarted || list.loadMore()))
  useOnline(() => list.error !== undefined && void list.loadMore())
  const isLoading = list.items.length === 0
  if (isLoading && (list.isEmpty || list.error !== undefined)) return null

  const layout = { layout: 'band', snap: true, itemWidth: 400, itemShare: 0.9 } as const
  return (
    <TitledSection
      title={title}
      onSeeAll={title ? () => void VendeloNavigate.pushNamed('/blogs', {}) : undefined}
    >
      {isLoading ? (
        <LongList items={placeholders} {...layout}>
          {({ items }) => (
            <div className={styles.column}>
              {items.map((id) => (
                <PostCardSkeleton key={id} look="small" />
              ))}
            </div>
          )}
        </LongList>
      ) : (
        <LongList items={inGroups(list.items.slice(0, MAX_POSTS), ROWS)} {...layout}>
          {({ items }) => (
            <div className={styles.column}>
              {items.map((post) => (
                <BlogGridItem key={post.id} post={post} />
              ))}
            </div>
          )}
        </LongList>
      )}
    </TitledSection>
  )
})
