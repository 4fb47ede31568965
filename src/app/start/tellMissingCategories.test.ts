import { expect, test, vi } from 'vitest'
import { Category } from '@/entities/Category'
import { readLayoutConfig } from '@/models/LayoutConfig'
import { tellMissingCategories } from './tellMissingCategories'

test('the console names the categories of the layout that the shop lacks, wherever they stand', () => {
  const link = { type: 'category', value: '16' }
  const layout = readLayoutConfig({
    Setting: {},
    TabBar: [
      { layout: 'category', categories: [1, 11] },
      { layout: 'blog', category: 3 },
    ],
    HorizonLayout: [
      { layout: 'twoColumn', category: 12 },
      { layout: 'bannerImage', items: [{ category: '13' }, { category: 1 }, { category: '' }] },
      { layout: 'story', data: [{ contents: [{ title: 'New', link }] }] },
    ],
    VerticalLayout: { layout: 'list', category: 14 },
    VerticalLayouts: [{ layout: 'list', category: 15 }],
  })
  const told = vi.spyOn(console, 'error').mockReturnValue()
  tellMissingCategories(layout, [Category.fromJson({ id: 1 })])
  const lines = told.mock.calls.map(([line]) => /category (\d+) isn't there/.exec(line)?.[1])
  expect(lines).toEqual(['11', '12', '13', '16', '14', '15'])
})
