import { expect, it } from 'vitest'
import { AddonsOption } from '@/entities/AddonsOption'
import { Address } from '@/entities/Address'
import { Order } from '@/entities/Order'
import { PaymentMethod } from '@/entities/PaymentMethod'
import { Product } from '@/entities/Product'
import { Services } from '@/services/Services'
import { openDemoShop } from '@/services/testShop'
import { CartModel } from './CartModel'

it('is charged by the shop as the cart showed it', async () => {
  openDemoShop()
  const user = await Services.login({ username: 'shopper', password: 'shopper' })
  const cart = new CartModel({}, { user })

  const pages = [1, 2, 3, 4, 5, 6, 7, 8].map((page) => Services.fetchProductsByCategory({ page }))
  const onSale = (await Promise.all(pages)).flat().filter(({ inStock }) => inStock)
  const find = (isWanted: (product: Product) => boolean) => onSale.find(isWanted) ?? expect.fail('none')

  const plain = find(({ type, addOns }) => type === 'simple' && addOns.length === 0)
  const withExtras = find(({ addOns }) => addOns.some(({ required }) => required))
  // For each piece, once for all, and in per cent of the price.
  const withAllKinds = find(({ addOns }) => addOns.length === 4)
  const chosen = ({ addOns }: Product) =>
    addOns.flatMap(({ name, isTextAreaType, options }) =>
      isTextAreaType ? new AddonsOption({ parent: name, label: 'For Ann-Lee + Ben' }) : options.slice(0, 1),
    )
  const variable = find(({ type }) => type === 'variable')
  const variation = (await Services.getProductVariations(variable)).find(({ inStock }) => inStock)
  const options = Object.fromEntries(
    variable.attributes.map(({ name, options }) => [
      name,
      variation?.attributes.find((one) => one.name === name)?.option ?? options[0]?.name,
    ]),
  )

  const additions = [
    { product: plain, quantity: 2 },
    ...[withExtras, withAllKinds].map((product) => ({
      product: new Product({ ...product, addonsOptions: chosen(product) }),
      quantity: 2,
    })),
    { product: variable, variation, options, quantity: 2 },
  ]
  expect(additions.map((addition) => cart.addProductToCart(addition))).toEqual(['', '', '', ''])

  const name = { firstName: 'Ann', lastName: 'Lee', email: 'ann@shop.example', phone: '555-0100' }
  cart.setAddress(new Address({ ...name, address1: '1 Elm Road', city: 'Dubai', state: 'DU', country: 'AE' }))
  await cart.coupon.applyCoupon('WELCOME10')
  cart.setRewardTotal(5)
  const [shippingMethod] = await Services.getShippingMethods({ cartModel: cart })
  cart.setSelectedMethods([{ shippingMethods: shippingMethod ? [shippingMethod] : [] }])
  cart.setTaxesTotal((await Services.getTaxes(cart)).total)
  cart.setPaymentMethod(new PaymentMethod({ id: 'cod' }))

  const order = await Services.createOrder({ order: Order.toJson(cart, user.id, false), user: { user } })
  expect(cart.getCouponCost()).toBeGreaterThan(0)
  expect(order.total).toBe(cart.getTotal())
  expect(order.lineItems.map(({ quantity }) => quantity)).toEqual([2, 2, 2, 2])
})
