import { number, text, type JsonRecord } from '@/common/tools/read'
import { readLimit } from '@/entities/ProductSection'
import { Services } from '@/services/Services'
import { usePagedList } from '@/models/tools/usePagedList'
import { useModels } from '@/models/useModels'
import { useNewLanguage } from '@/models/useNewLanguage'
import { openPost } from '@/routes'
import { entryView } from '@/kit/entryView'
import { PostCard } from '@/widgets/blog/PostCard'
import { PostList } from '@/widgets/blog/PostList'

interface BlogTabProps {
  name: string | undefined
  category: string | undefined
  /** Shows so many posts; without it, all that there are. */
  limit: number | undefined
  pictureLast: boolean
  /** Of the pictures, in pixels. */
  radius: number | undefined
}

function readBlogTab(entry: JsonRecord): BlogTabProps {
  return {
    name: text(entry.name),
    category: text(entry.category),
    limit: readLimit(entry),
    pictureLast: entry.type === 'imageOnTheRight',
    radius: number(entry.imageBorder),
  }
}

/** The news of the shop, as a tab. */
function BlogTab({ name, category, limit, pictureLast, radius }: BlogTabProps) {
  const { app } = useModels()
  const list = usePagedList(
    (page, isFresh) =>
      Services.fetchBlogLayout({ config: { category, limit }, lang: app.langCode, page, isFresh }),
    { isLast: () => limit !== undefined },
  )
  useNewLanguage(() => void list.open())
  return (
    <PostList title={name} list={list} look="row" pictureLast={pictureLast}>
      {(post) => (
        <PostCard
          post={post}
          look="row"
          pictureLast={pictureLast}
          radius={radius}
          onOpen={(picture) => openPost(post, { posts: list.items, picture })}
        />
      )}
    </PostList>
  )
}

export default entryView(readBlogTab, BlogTab)
