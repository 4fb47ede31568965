import type { Blog } from '@/entities/Blog'
import { VendeloNavigate } from '@/routes'
import { PostCard } from './PostCard'

/** A post of the blog's own list. */
export function BlogListItem({ post }: { post: Blog }) {
  return <PostCard look="wide" post={post} onOpen={(picture) => openFromBlog(post, picture)} />
}

/** A post of the same list among many, on the home page. */
export function BlogGridItem({ post }: { post: Blog }) {
  return <PostCard look="small" post={post} onOpen={(picture) => openFromBlog(post, picture)} />
}

function openFromBlog({ id }: Blog, picture: string) {
  void VendeloNavigate.pushNamed('/detail-blog', { id, fromBlog: true, picture })
}
