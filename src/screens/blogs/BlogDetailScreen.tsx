import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { advancedSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { Blog } from '@/entities/Blog'
import type { BlogNews } from '@/entities/BlogNews'
import { Services } from '@/services/Services'
import { useLoaded } from '@/models/tools/useLoaded'
import { useModels } from '@/models/useModels'
import { useAddress, type Routes } from '@/routes'
import { Carousel } from '@/kit/carousel/Carousel'
import { LoadedView } from '@/kit/loading/LoadedView'
import { Page } from '@/kit/page/Page'
import { NearestPageShown, useOwnPageShown } from '@/kit/page/PageShown'
import { Skeleton } from '@/kit/Skeleton'
import { useAds } from '@/kit/useAds'
import { Gone } from '@/widgets/Gone'
import { Article, type ArticleProps } from './article/Article'
import styles from './BlogDetailScreen.module.css'

/** A post of the blog, to be read. A swipe leads to the next one of its list. */
export default observer(function BlogDetailScreen({ id, posts, fromBlog, picture }: Routes['/detail-blog']) {
  const { blog } = useModels()
  const list = fromBlog ? blog.list.items : (posts ?? [])
  const start = list.findIndex((post) => post.id === id)

  useAds(fromBlog && advancedSettings.DetailedBlogLayout !== undefined)

  if (start < 0) return <SinglePost id={id} fromBlog={fromBlog} />
  // News are read from the chosen one on; in the blog the way back is open, too.
  if (!fromBlog) return <Articles posts={list.slice(start)} id={id} picture={picture} />
  return <Articles posts={list} id={id} picture={picture} fromBlog onNearEnd={blog.list.loadMore} />
})

interface ArticlesProps {
  posts: readonly (Blog | BlogNews)[]
  /** Of the post that is read first. */
  id: string
  picture: string | undefined
  fromBlog?: boolean
  onNearEnd?: () => void
}

function Articles({ posts, id, picture, fromBlog, onNearEnd }: ArticlesProps) {
  const [shown, setShown] = useState(() => posts.findIndex((post) => post.id === id))
  useAddress('/detail-blog', { id: posts[shown]?.id ?? id, fromBlog })
  const isNearEnd = shown > posts.length - 4
  useEffect(() => {
    if (isNearEnd) onNearEnd?.()
  }, [isNearEnd, posts.length, onNearEnd])
  return (
    <Carousel sparing shown={shown} onShow={setShown} className={styles.pager}>
      {posts.map((post, i) => (
        <ArticlePage
          key={post.id}
          post={post}
          picture={post.id === id ? picture : undefined}
          isShown={i === shown}
        />
      ))}
    </Carousel>
  )
}

function ArticlePage({ isShown, ...article }: ArticleProps & { isShown: boolean }) {
  return (
    <NearestPageShown value={useOwnPageShown(isShown)}>
      <div className={styles.page} data-sky inert={!isShown}>
        <Article {...article} />
      </div>
    </NearestPageShown>
  )
}

/** A post that only an address or a link names. */
const SinglePost = observer(function SinglePost({
  id,
  fromBlog,
}: Pick<Routes['/detail-blog'], 'id' | 'fromBlog'>) {
  const { blog } = useModels()
  const post = useLoaded(async () => {
    // With its page of the blog, the article shows among the others again.
    if (fromBlog) await blog.loadUpTo(id)
    return (await Services.getBlog(id)) ?? null
  }, id)
  return (
    <LoadedView
      of={post}
      isPage
      placeholder={
        <Page title="" narrow>
          <div className={styles.coming}>
            <Skeleton ratio={0.56} radius="var(--radius-l)" />
            <Skeleton height={30} width="80%" />
            <Skeleton lines={8} />
          </div>
        </Page>
      }
      gone={<Gone icon="book_open" title={S.noBlog} />}
    >
      {(found) => <Article post={found} />}
    </LoadedView>
  )
})
