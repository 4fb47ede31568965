import { expect, test } from 'vitest'
import { readStoryTab, transformCase } from './readStory'

test.each([
  ['lower', 'New BAGS', 'new bags'],
  ['full', 'New bags', 'NEW BAGS'],
  ['uper', 'nEW  bAGS', 'New  Bags'],
  ['uper', 'a', 'A'],
  ['uper', '', ''],
  ['FULL', 'New bags', 'New bags'],
])('"%s" writes "%s" as "%s"', (transform, title, shown) => {
  expect(transformCase(title, transform)).toBe(shown)
})

test.each([
  [{ type: 'category', value: '15', tag: '7' }, { list: { section: { category: '15', tag: '7' } } }],
  [{ type: 'category', value: '15', tag: '' }, { list: { section: { category: '15' } } }],
  [{ type: 'product', value: '101' }, { page: { kind: 'product', value: '101' } }],
  [{ type: 'tab', value: 'cart' }, { page: { kind: 'tab', value: 'cart' } }],
])('the link %j leads to %j', (link, target) => {
  const { stories } = readStoryTab({ active: true, data: [{ contents: [{ title: 'New', link }] }] })
  expect(stories[0]?.contents[0]?.target).toMatchObject(target)
})

test('a story needs little; without "active" there is none', () => {
  const contents = [{ link: { type: '', value: '15' }, paddingContent: { top: 0.1 } }]
  const [story] = readStoryTab({ active: true, data: [{ contents }] }).stories
  expect(story?.contents[0]).toMatchObject({
    title: '',
    target: undefined,
    fontSize: 15,
    paddingContent: '10cqw 0cqw 0cqw 0cqw',
  })
  expect(readStoryTab({ data: [{ contents }] }).stories).toEqual([])
})
