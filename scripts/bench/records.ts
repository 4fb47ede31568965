import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import fixtures from '../../src/entities/fixtures/products.json'
import { Product } from '../../src/entities/Product'
import { median, type Measure } from './Measure'

/** A reply as the shop sends it: products of every kind with descriptions of the usual length. */
function reply(count: number): string {
  const kinds = Object.values(fixtures.v3)
  const products = Array.from({ length: count }, (_, index) => ({
    ...kinds[index % kinds.length],
    id: index,
    description: `<p>${'Soft cotton, made to last. '.repeat(25)}${index}</p>`,
  }))
  return JSON.stringify(products)
}

function read(text: string): Product[] {
  const json: unknown = JSON.parse(text)
  return Array.isArray(json) ? json.map(Product.fromJson) : []
}

export async function measure(): Promise<Measure[]> {
  const page = reply(100)
  const times = Array.from({ length: 50 }, () => {
    const start = performance.now()
    read(page)
    return performance.now() - start
  })

  setFlagsFromString('--expose_gc')
  const collect: unknown = runInNewContext('gc')
  const usedMemory = () => {
    if (typeof collect === 'function') collect()
    return process.memoryUsage().heapUsed
  }
  const catalogue = reply(2000)
  const before = usedMemory()
  const products = read(catalogue)
  const megabytes = (usedMemory() - before) / 1024 ** 2

  return [
    { what: 'Read a page of 100 products', value: median(times), unit: 'ms', goal: 5 },
    { what: `Keep ${products.length} products`, value: megabytes, unit: 'MB', goal: 20 },
  ]
}
