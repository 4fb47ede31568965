/*
 * Runs articleLayout on four sample posts under each setting of DetailedBlogLayout and compares
 * the whole set of answers at once. The posts differ in kind, picture and video, so each row shows
 * where the setting decides and where the content overrules it: a film gets oneQuarterImageType in
 * every row, bare words get plain.
 */
import { expect, test } from 'vitest'
import type { kBlogLayout } from '@/common/config'
import { withSettings } from '@/common/config/withSettings'
import { Blog } from '@/entities/Blog'
import { BlogNews } from '@/entities/BlogNews'
import { articleLayout } from './articleLayout'

const film = '<iframe src="https://www.youtube.com/embed/aqz-KE-bpKQ"></iframe>'
const imageFeature = 'https://shop.example/chair.jpg'

const posts = {
  post: new Blog({ imageFeature }),
  film: new Blog({ imageFeature, content: film }),
  news: new BlogNews({ imageFeature }),
  words: new Blog({ content: '<p>Words</p>' }),
}

const table: [kBlogLayout | undefined, Record<keyof typeof posts, ReturnType<typeof articleLayout>>][] = [
  [
    'halfSizeImageType',
    { post: 'halfSizeImageType', film: 'oneQuarterImageType', news: 'oneQuarterImageType', words: 'plain' },
  ],
  [
    'fullSizeImageType',
    { post: 'fullSizeImageType', film: 'oneQuarterImageType', news: 'fullSizeImageType', words: 'plain' },
  ],
  [
    'oneQuarterImageType',
    { post: 'oneQuarterImageType', film: 'oneQuarterImageType', news: 'oneQuarterImageType', words: 'plain' },
  ],
  [undefined, { post: 'plain', film: 'oneQuarterImageType', news: 'oneQuarterImageType', words: 'plain' }],
]

test.each(table)('the setting %s lays out each kind of post', async (DetailedBlogLayout, layouts) => {
  // articleLayout reads the setting at the moment it is called, so the calls have to happen inside
  // the callback.
  const shown = await withSettings({ advancedSettings: { DetailedBlogLayout } }, () =>
    Object.entries(posts).map(([name, post]) => [name, articleLayout(post)]),
  )
  expect(Object.fromEntries(shown)).toEqual(layouts)
})
