import type { Blog } from '@/entities/Blog'
import { openPost } from '@/routes'
import { PostCard } from './PostCard'

/** A post of the blog's own list. */
export function BlogListItem({ post }: { post: Blog }) {
  return (
    <PostCard look="wide" post={post} onOpen={(picture) => openPost(post, { fromBlog: true, picture })} />
  )
}

/** A post of the same list among many, on the home page. */
export function BlogGridItem({ post }: { post: Blog }) {
  return (
    <PostCard look="small" post={post} onOpen={(picture) => openPost(post, { fromBlog: true, picture })} />
  )
}
