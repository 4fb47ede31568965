/*
 * Lays out a paged list of posts as a grid that can be refreshed. `PagedItems` draws from `list`,
 * `children` turns each post into a card, and skeletons of the same look hold the places.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { S } from '@/messages/S'
import type { Blog } from '@/entities/Blog'
import type { BlogNews } from '@/entities/BlogNews'
import type { PagedList } from '@/models/tools/PagedList'
import { Empty } from '@/kit/Empty'
import { PagedItems } from '@/kit/list/PagedItems'
import { Page } from '@/kit/page/Page'
import { PostCardSkeleton, type PostLook } from './PostCard'

/**
 * One type parameter ties `list` to `children`, so a list of news can't be given a renderer for
 * blog posts only.
 */
interface PostListProps<Post extends Blog | BlogNews> {
  title?: string | undefined
  list: PagedList<Post>
  /** Of the cards that `children` renders. */
  look: PostLook
  /**
   * Reaches only the skeletons, so `children` must give its cards the same value for both to
   * match.
   */
  pictureLast?: boolean
  /** The fewest columns; large screens have more. */
  columns?: number
  children: (post: Post) => ReactNode
}

/** A page of posts. */
export const PostList = observer(function PostList<Post extends Blog | BlogNews>({
  title = S.blog,
  list,
  look,
  pictureLast,
  columns = 1,
  children,
}: PostListProps<Post>) {
  // With several columns an item is given a width of 240 instead of 340.
  return (
    <Page title={title} padded onRefresh={list.refresh}>
      <PagedItems
        list={list}
        layout="grid"
        columns={columns}
        itemWidth={columns > 1 ? 240 : 340}
        empty={<Empty icon="book_open" title={S.noPostsYet} />}
        placeholder={<PostCardSkeleton look={look} pictureLast={pictureLast} />}
      >
        {children}
      </PagedItems>
    </Page>
  )
}) as <Post extends Blog | BlogNews>(props: PostListProps<Post>) => ReactNode
