import { Services } from '@/services/Services'
import { usePagedList } from '@/models/tools/usePagedList'
import { useModels } from '@/models/useModels'
import { useNewLanguage } from '@/models/useNewLanguage'
import { openPost, useNavigator, type Routes } from '@/routes'
import { BlogListItem } from '@/widgets/blog/BlogListItem'
import { PostCard } from '@/widgets/blog/PostCard'
import { PostList } from '@/widgets/blog/PostList'

/** The posts of the blog, or those of one of its categories. */
export default function BlogScreen({ category }: Routes['/blogs']) {
  return category === undefined ? <WholeBlog /> : <BlogListView category={category} />
}

function WholeBlog() {
  const { list } = useModels().blog
  return (
    <PostList list={list} look="wide">
      {(post) => <BlogListItem post={post} />}
    </PostList>
  )
}

function BlogListView({ category }: { category: string }) {
  const { app } = useModels()
  const navigator = useNavigator()
  const list = usePagedList((page, isFresh) =>
    Services.fetchBlogLayout({ config: { category }, lang: app.langCode, page, isFresh }),
  )
  useNewLanguage(() => void list.open())
  return (
    <PostList list={list} look="card" columns={2}>
      {(post) => (
        <PostCard
          post={post}
          look="card"
          onOpen={(picture) => openPost(post, { posts: list.items, picture, navigator })}
        />
      )}
    </PostList>
  )
}
