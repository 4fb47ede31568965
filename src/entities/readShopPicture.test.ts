import { expect, test } from 'vitest'
import { pictureSizes } from '@/common/tools/pictureSizes'
import { BlogNews } from './BlogNews'
import { Category } from './Category'
import { Order } from './Order'
import { ProductVariation } from './ProductVariation'

const address = (name: string, size = '') => `https://shop.test/${name}${size}.jpg`
const picture = (name: string) => ({ id: 5, src: address(name), srcset: `${address(name, '-240x300')} 240w` })
const media = (name: string) => ({
  source_url: address(name),
  media_details: {
    width: 1600,
    height: 900,
    sizes: {
      medium: { width: 300, height: 169, source_url: address(name, '-300x169') },
      thumbnail: { width: 150, height: 150, source_url: address(name, '-150x150') },
      huge: { width: 1536, height: 864, source_url: address(name, '-1536x864') },
    },
  },
})

test('small places know the smaller copies of every picture, also after a restart', () => {
  const variation = ProductVariation.fromJson({ image: picture('blue') })
  const order = Order.fromJson({ line_items: [{ image: picture('mug') }] })
  const post = BlogNews.fromJson({ _embedded: { 'wp:featuredmedia': [media('post')] } })
  const found = [
    variation.imageFeature,
    order.lineItems[0]?.featuredImage,
    Category.fromJson({ image: picture('audio') }).image,
    post.imageFeature,
  ]
  expect(found.map(pictureSizes)).toEqual([
    `${address('blue', '-240x300')} 240w`,
    `${address('mug', '-240x300')} 240w`,
    `${address('audio', '-240x300')} 240w`,
    `${address('post', '-300x169')} 300w`,
  ])

  const kept = JSON.stringify([variation.toJson(), order.toOrderJson()])
  const [ofCart, ofGuest] = JSON.parse(kept.replaceAll('blue', 'red').replaceAll('mug', 'cup'))
  expect(pictureSizes(ProductVariation.fromLocalJson(ofCart).imageFeature)).toContain('red-240x300')
  expect(pictureSizes(Order.fromLocalJson(ofGuest).lineItems[0]?.featuredImage)).toContain('cup-240x300')
})
