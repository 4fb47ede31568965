/*
 * Checks how `readHeaderText` treats incomplete or odd entries, and when it drops a header.
 */
import { expect, test } from 'vitest'
import { readHeaderText } from './readHeaderText'

// Only the listed props are compared. The number 7 becomes a text and null is skipped.
test.each([
  ['texts in turn', { type: 'fade', rotate: ['new', 7, null] }, { animation: 'fade', texts: ['new', '7'] }],
  ['an animation without texts', { type: 'fade', title: 'Shop' }, { animation: undefined, title: 'Shop' }],
  ['an unknown animation', { type: 'spin', title: 'Shop', rotate: ['new'] }, { animation: undefined }],
  ['a height that is meant in pixels', { title: 'Shop', height: 220 }, { height: undefined }],
  ['nothing but a button', { showSearch: 'true' }, { title: '', showSearch: true }],
])('reads a header with %s', (_, entry, props) => {
  expect(readHeaderText(entry)).toMatchObject(props)
})

// A single string isn't a list of texts, and a height alone shows nothing.
test('a header without anything to show is left out', () => {
  expect(readHeaderText({ type: 'rotate', rotate: 'new', height: 0.3 })).toBeUndefined()
})
