import { observer } from 'mobx-react-lite'
import type { Ref } from 'react'
import { avatarAddress } from '@/common/avatarAddress'
import { S } from '@/messages/S'
import { Blog } from '@/entities/Blog'
import type { BlogNews } from '@/entities/BlogNews'
import { Avatar } from '@/kit/Avatar'
import { classes } from '@/kit/classes'
import { HtmlBody } from '@/kit/html/HtmlBody'
import { PageHeading } from '@/kit/page/PageHeading'
import { postDate } from '@/widgets/blog/postDate'
import styles from './ArticleWords.module.css'

interface ArticleWordsProps {
  post: Blog | BlogNews
  /** Gets an element around the title. */
  heading?: Ref<HTMLDivElement>
  /** In place of the post's own, with what stands elsewhere on the page left out. */
  html?: string
  /** Leaves out who wrote it, and when. */
  noByline?: boolean
}

/** The words of a post, in lines that are short enough to read. */
export function ArticleWords({ post, heading, html = post.content, noByline }: ArticleWordsProps) {
  return (
    <article className={styles.article}>
      <div ref={heading} dir="auto">
        <PageHeading className={styles.title}>{post.title}</PageHeading>
      </div>
      {!noByline && <Byline post={post} />}
      <HtmlBody html={html} className={styles.text} />
    </article>
  )
}

interface BylineProps {
  post: Blog | BlogNews
  className?: string | undefined
}

/** Who wrote a post, and when; the date alone where the blog doesn't say who. */
export const Byline = observer(function Byline({ post, className }: BylineProps) {
  const author = post instanceof Blog ? post.author : ''
  const date = postDate(post)
  if (!author && !date) return null
  return (
    <div className={classes(styles.byline, className)}>
      {author && <Avatar src={avatarAddress(author, 60)} name={author} size={40} />}
      <p className={styles.names}>
        {author && <b>{S.byAuthor(author)}</b>}
        <span>{date}</span>
      </p>
    </div>
  )
})
