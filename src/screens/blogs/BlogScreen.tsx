import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import type { BlogNews } from '@/entities/BlogNews'
import { PagedList } from '@/models/tools/PagedList'
import { useModels } from '@/models/useModels'
import { useNavigator, type Routes } from '@/routes'
import { Services } from '@/services/Services'
import { Empty } from '@/kit/Empty'
import { Page } from '@/kit/Page'
import { PagedItems } from '@/kit/PagedItems'
import { BlogListItem } from '@/widgets/blog/BlogListItem'
import { PostCard, PostCardSkeleton } from '@/widgets/blog/PostCard'

/** The posts of the blog, or those of one of its categories. */
export default function BlogScreen({ category }: Routes['/blogs']) {
  return category === undefined ? <WholeBlog /> : <BlogListView category={category} />
}

const nothing = () => <Empty icon="book_open" title={S.noPostsYet} />

const WholeBlog = observer(function WholeBlog() {
  const { list } = useModels().blog
  return (
    <Page title={S.blog} padded onRefresh={list.refresh}>
      <PagedItems
        list={list}
        layout="grid"
        columns={1}
        itemWidth={340}
        empty={nothing()}
        placeholder={<PostCardSkeleton look="wide" />}
      >
        {(post) => <BlogListItem post={post} />}
      </PagedItems>
    </Page>
  )
})

/** Two posts side by side, or more where there is room. */
const BlogListView = observer(function BlogListView({ category }: { category: string }) {
  const { app } = useModels()
  const navigator = useNavigator()
  const [list] = useState(
    () =>
      new PagedList<BlogNews>({
        load: (_, page) => Services.fetchBlogLayout({ config: { category }, lang: app.langCode, page }),
      }),
  )
  return (
    <Page title={S.blog} padded onRefresh={list.refresh}>
      <PagedItems
        list={list}
        layout="grid"
        columns={2}
        itemWidth={240}
        empty={nothing()}
        placeholder={<PostCardSkeleton look="card" />}
      >
        {(post) => (
          <PostCard
            post={post}
            look="card"
            onOpen={(picture) =>
              void navigator.pushNamed('/detail-blog', { id: post.id, posts: list.items, picture })
            }
          />
        )}
      </PagedItems>
    </Page>
  )
})
