/*
 * Measures how long adding a product to a cart of 200 lines takes, first until the call returns,
 * then until the stored cart has been read back.
 */
import { openStorage } from '../../src/common/storage'
import fixtures from '../../src/entities/fixtures/products.json'
import { Product } from '../../src/entities/Product'
import { CartModel } from '../../src/models/cart/CartModel'
import { median, type Measure } from './Measure'

const kinds = [fixtures.v3.simple, fixtures.v3.counted, fixtures.v3.downloadable]

/**
 * Three kinds take turns, and each id is different, so the first 200 fill the cart with separate
 * products.
 */
function product(index: number): Product {
  const description = `<p>${'Soft cotton, made to last. '.repeat(25)}${index}</p>`
  return Product.fromJson({ ...kinds[index % kinds.length], id: index, manage_stock: false, description })
}

/** Adding answers at once; what it costs the device to keep the cart comes on top. */
export async function measure(): Promise<Measure[]> {
  const cart = new CartModel({}, {})
  await cart.ready
  for (let index = 0; index < 200; index++) cart.addProductToCart({ product: product(index) })
  await openStorage('vendelo').get('cart')

  const answers: number[] = []
  const writes: number[] = []
  // Ids 0 to 49 are in the cart already, so these calls add products that it has met before.
  for (let index = 0; index < 50; index++) {
    // Made before the clock starts, so that building the product isn't counted.
    const added = product(index)
    const start = performance.now()
    cart.addProductToCart({ product: added })
    const answered = performance.now()
    await openStorage('vendelo').get('cart')
    answers.push(answered - start)
    // Counts from the same start, so this figure includes the answer's time.
    writes.push(performance.now() - start)
  }
  return [
    { what: 'Add to a cart of 200 lines', value: median(answers), unit: 'ms', goal: 5 },
    { what: 'The same with its writing and reading again', value: median(writes), unit: 'ms' },
  ]
}
