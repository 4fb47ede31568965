import { expect, test } from 'vitest'
import { serverSettings } from '@/common/config'
import { shop } from '@/common/config/shop'
import { readChatMessage } from './ChatMessage'

const { url } = serverSettings
const bucket = `https://firebasestorage.googleapis.com/v0/b/${shop.firebase.projectId}.appspot.com`

test.each([
  [`${url}wp-content/uploads/cat.png`, true],
  [`${bucket}/o/cat.png?alt=media`, true],
  [`${url}?add-to-cart=12`, false],
  [`${bucket}/../../b/eve/o/cat.png?alt=media`, false],
  ['https://eve.test/cat.png', false],
])('a message shows the picture %s: %s', (image, isShown) => {
  expect(readChatMessage({ id: '1', fields: { image } }).image).toBe(isShown ? image : undefined)
})
