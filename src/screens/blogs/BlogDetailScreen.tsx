import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { formatDateString } from '@/common/tools/relativeTime'
import { S } from '@/messages/S'
import type { BlogNews } from '@/entities/BlogNews'
import { Loaded } from '@/models/tools/Loaded'
import { showHome, useAfterFirstLayout, type Routes } from '@/routes'
import { Services } from '@/services/Services'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { Failure } from '@/kit/Failure'
import { HtmlContent } from '@/kit/HtmlContent'
import { Page } from '@/kit/Page'
import { Picture } from '@/kit/Picture'
import { Skeleton } from '@/kit/Skeleton'
import styles from './BlogDetailScreen.module.css'

/** One post of the blog, to be read. */
export default observer(function BlogDetailScreen({ id }: Routes['/detail-blog']) {
  const [post] = useState(() => new Loaded<BlogNews | 'gone'>())
  useAfterFirstLayout(() => void post.load(async () => (await Services.getBlog(id)) ?? 'gone'))
  const { value, message, reload } = post
  return (
    <Page title="" narrow>
      {value === 'gone' ? (
        <Empty
          icon="book_open"
          title={S.noBlog}
          action={<Button onClick={showHome}>{S.goBackHomePage}</Button>}
        />
      ) : message !== undefined ? (
        <Failure error={message} onRetry={reload} />
      ) : (
        <Article post={value} />
      )}
    </Page>
  )
})

const Article = observer(function Article({ post }: { post: BlogNews | undefined }) {
  if (!post) {
    return (
      <div className={styles.article}>
        <Skeleton ratio={0.56} radius="var(--radius-l)" />
        <Skeleton height={30} width="80%" />
        <Skeleton lines={8} />
      </div>
    )
  }
  const { title, content, date, imageFeature } = post
  return (
    <article className={styles.article}>
      {imageFeature && <Picture src={imageFeature} alt="" ratio={0.56} eager className={styles.picture} />}
      <header>
        <h1 dir="auto" className={styles.title}>
          {title}
        </h1>
        <p className={styles.date}>{formatDateString(date)}</p>
      </header>
      <HtmlContent html={content} />
    </article>
  )
})
