import { observable, runInAction } from 'mobx'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { withSettings } from '@/common/config/withSettings'
import { ShopError } from '@/common/http/ShopError'
import { openStorage } from '@/common/storage'
import { HOUR } from '@/common/tools/milliseconds'
import { AddonsOption } from '@/entities/AddonsOption'
import { Address } from '@/entities/Address'
import { Attribute } from '@/entities/Attribute'
import { Coupon } from '@/entities/Coupon'
import { Discount } from '@/entities/Discount'
import { Order } from '@/entities/Order'
import { PaymentMethod } from '@/entities/PaymentMethod'
import { Product } from '@/entities/Product'
import { ProductAttribute } from '@/entities/ProductAttribute'
import { ProductVariation } from '@/entities/ProductVariation'
import { ShippingMethod } from '@/entities/ShippingMethod'
import { User } from '@/entities/User'
import { Services } from '@/services/Services'
import { CartModel } from './CartModel'

const cap = new Product({ id: '16', price: 16 })
const save = new Coupon({ code: 'save', amount: 10, discountType: 'percent' })
const getDiscount = vi.fn<typeof Services.getDiscount>()
const getCustomerInfo = vi.fn<typeof Services.getCustomerInfo>()

beforeEach(async () => {
  Object.assign(Services, { getDiscount, getCustomerInfo })
  getDiscount.mockReset().mockImplementation(async ({ cartModel }) => {
    return new Discount({ coupon: save, discount: cartModel.getSubTotal() / 10 })
  })
  await openStorage('vendelo').remove('cart')
  await openStorage('vendelo').remove('coupon')
  await openStorage('vendelo').remove('shippingAddress')
})

describe('the coupon', () => {
  async function cartWithCoupon(): Promise<CartModel> {
    const cart = new CartModel({}, {})
    await cart.ready
    cart.addProductToCart({ product: cap })
    await cart.coupon.applyCoupon(' SAVE ')
    return cart
  }

  it('follows the cart, and the newest answer counts', async () => {
    const cart = await cartWithCoupon()
    expect(getDiscount.mock.lastCall?.[0].couponCode).toBe('save')
    expect(cart.getTotal()).toBe(14.4)

    const answers: Array<(discount: Discount) => void> = []
    getDiscount.mockImplementation(() => new Promise((resolve) => answers.push(resolve)))
    cart.updateQuantity('16', 2)
    cart.updateQuantity('16', 3)
    expect(cart.coupon.calculatingDiscount).toBe(true)
    answers[1]?.(new Discount({ coupon: save, discount: 4.8 }))
    await vi.waitFor(() => expect(cart.coupon.calculatingDiscount).toBe(false))
    answers[0]?.(new Discount({ coupon: save, discount: 3.2 }))
    await Promise.resolve()
    expect(cart.getTotal()).toBe(43.2)
  })

  it('is refused where it was typed, also when the cart changes meanwhile', async () => {
    const cart = new CartModel({}, {})
    await cart.ready
    cart.addProductToCart({ product: cap })
    let answerFirst: (discount: Discount) => void = () => {}
    getDiscount.mockImplementationOnce(() => new Promise((resolve) => (answerFirst = resolve)))
    getDiscount.mockRejectedValueOnce(new ShopError('refused', 'Spend less'))
    const typed = cart.coupon.applyCoupon('save')
    cart.updateQuantity('16', 2)
    await vi.waitFor(() => expect(cart.coupon.calculatingDiscount).toBe(false))
    answerFirst(new Discount({ coupon: save, discount: 1.6 }))
    await expect(typed).rejects.toThrow('Spend less')
    expect(cart.getTotal()).toBe(32)
  })

  it.each([
    { kind: 'refused', total: 32, refusal: 'Spend more' },
    { kind: 'offline', total: 30.4, refusal: undefined },
  ] as const)('after a question that was $kind', async ({ kind, total, refusal }) => {
    const cart = await cartWithCoupon()
    getDiscount.mockRejectedValue(new ShopError(kind, 'Spend more'))
    cart.updateQuantity('16', 2)
    await vi.waitFor(() => expect(cart.coupon.calculatingDiscount).toBe(false))
    expect([cart.getTotal(), cart.coupon.refusal]).toEqual([total, refusal])
    cart.clearCart()
  })

  it('is asked for again until there is an answer, and no total is final before', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout'] })
    const cart = await cartWithCoupon()
    getDiscount
      .mockRejectedValueOnce(new ShopError('offline'))
      .mockRejectedValueOnce(new ShopError('offline'))
    getDiscount.mockResolvedValueOnce(new Discount({ coupon: save, discount: 3.2 }))
    cart.updateQuantity('16', 2)
    await vi.advanceTimersByTimeAsync(9000)
    expect([cart.coupon.calculatingDiscount, cart.coupon.isUncertain]).toEqual([false, true])
    await vi.advanceTimersByTimeAsync(9000)
    expect([cart.coupon.isUncertain, cart.getTotal()]).toEqual([false, 28.8])
    vi.useRealTimers()
  })

  it('is asked for ever more rarely while the shop does not answer, and never while nobody looks', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout'] })
    const cart = await cartWithCoupon()
    getDiscount.mockRejectedValue(new ShopError('offline')).mockClear()
    cart.updateQuantity('16', 2)
    await vi.advanceTimersByTimeAsync(HOUR)
    expect(getDiscount.mock.calls.length).toBeLessThan(15)
    const document = Object.assign(new EventTarget(), { hidden: true })
    vi.stubGlobal('document', document)
    getDiscount.mockClear()
    await vi.advanceTimersByTimeAsync(HOUR)
    expect(getDiscount).not.toHaveBeenCalled()
    document.hidden = false
    document.dispatchEvent(new Event('visibilitychange'))
    await vi.waitFor(() => expect(getDiscount).toHaveBeenCalledOnce())
    vi.unstubAllGlobals()
    vi.useRealTimers()
    cart.clearCart()
  })

  it('is asked for once more before an order when the last answer could not be read', async () => {
    const cart = await cartWithCoupon()
    Services.install({ getProduct: async () => cap })
    getDiscount.mockRejectedValue(new ShopError('broken'))
    cart.updateQuantity('16', 2)
    await expect(cart.checkWithShop()).rejects.toThrow('try again')
    getDiscount.mockResolvedValue(new Discount({ coupon: save, discount: 3.2 }))
    await cart.checkWithShop()
    expect(cart.getTotal()).toBe(28.8)
  })

  it('is there again after a restart, and counts once the shop has said so', async () => {
    await cartWithCoupon()
    getDiscount.mockRejectedValueOnce(new ShopError('offline'))
    const cart = new CartModel({}, {})
    await vi.waitFor(() => expect(getDiscount).toHaveBeenCalledTimes(2))
    await vi.waitFor(() => expect(cart.coupon.calculatingDiscount).toBe(false))
    expect([cart.getTotal(), cart.coupon.savedCoupon]).toEqual([16, 'save'])
    await cart.coupon.updateDiscount()
    expect(cart.getTotal()).toBe(14.4)

    getDiscount.mockRejectedValue(new ShopError('refused', 'Expired'))
    const later = new CartModel({}, {})
    await vi.waitFor(() => expect(later.coupon.refusal).toBe('Expired'))
    expect(await openStorage('vendelo').get('coupon')).toBeUndefined()
  })

  it('says why it cannot be applied', async () => {
    getDiscount.mockResolvedValue(new Discount())
    await expect(cartWithCoupon()).rejects.toThrow('Your coupon code is invalid')
  })
})

it.each([
  { known: ' ', country: 'AE', state: '' },
  { known: 'FR', country: 'FR', state: undefined },
])('fills the address with what the shop knows of a customer in "$known"', async ({ known, ...place }) => {
  getCustomerInfo.mockResolvedValue({ billing: { address_1: '2 Oak Road', country: known } })
  const user = new User({ id: '2', firstName: 'Ben', email: 'ben@shop.example' })
  expect(await new CartModel({}, { user }).getAddress()).toMatchObject({
    firstName: 'Ben',
    email: 'ben@shop.example',
    address1: '2 Oak Road',
    ...place,
  })
})

it('sends parcels where the customer has them sent, not where the bill goes', async () => {
  const billing = { address_1: '2 Oak Road', address_2: 'Flat 3', country: 'US', state: 'NY', phone: '212' }
  const shipping = { address_1: '5 Mill Lane', country: 'FR', phone: '' }
  getCustomerInfo.mockResolvedValue({ billing, shipping })
  expect((await new CartModel({}, { user: new User({ id: '2' }) }).getAddress())?.toJson()).toMatchObject({
    address_1: '5 Mill Lane',
    address_2: '',
    country: 'FR',
    phone: '212',
  })
})

it("asks again for the address of a customer when the shop didn't answer", async () => {
  getCustomerInfo.mockRejectedValueOnce(new ShopError('offline'))
  getCustomerInfo.mockResolvedValue({ billing: { address_1: '2 Oak Road' } })
  const cart = new CartModel({}, { user: new User({ id: '2' }) })
  await expect(cart.getAddress()).rejects.toMatchObject({ kind: 'offline' })
  expect(cart.address).toBeUndefined()
  expect(await cart.getAddress()).toMatchObject({ address1: '2 Oak Road' })
})

describe('the order', () => {
  const size = new ProductAttribute({
    name: 'Size',
    slug: 'pa_size',
    options: [{ name: 'Large', slug: 'l' }],
  })
  const shirt = new Product({
    id: '10',
    attributes: [size],
    addonsOptions: [
      new AddonsOption({ parent: 'Gift', label: 'Paper', price: 2.5 }),
      new AddonsOption({ parent: 'Engraving', label: 'A+B-C' }),
    ],
  })
  const red = new ProductVariation({
    id: '24',
    price: 20,
    attributes: [new Attribute({ id: '1', name: 'Color', option: 'Red' })],
  })
  const address = new Address({ firstName: 'Ann', country: 'US', mapUrl: 'https://maps.example/1' })

  async function richCart(): Promise<CartModel> {
    const settings = observable({ currencyCode: 'AED', currencyRate: {} })
    const cart = new CartModel(settings, { user: new User({ id: '7' }) })
    cart.addProductToCart({
      product: shirt,
      variation: red,
      quantity: 2,
      options: { Color: 'Red', Size: 'Large' },
    })
    cart.addProductToCart({ product: cap })
    await cart.coupon.applyCoupon('save')
    cart.setAddress(address)
    cart.setOrderNotes('Ring twice')
    cart.setPaymentMethod(new PaymentMethod({ id: 'cod', title: 'Cash' }))
    cart.setSelectedMethods([
      { shippingMethods: [new ShippingMethod({ id: 'flat', title: 'Flat rate', cost: 5 })] },
      { shippingMethods: [new ShippingMethod({ id: 'free', title: 'Free' })] },
    ])
    cart.setRewardTotal(2.5)
    runInAction(() => (settings.currencyRate = { AED: 4 }))
    return cart
  }

  it('tells the shop all that the cart knows', async () => {
    const body = Order.toJson(await richCart(), '7', true)
    const to = { first_name: 'Ann', country: 'US', address_1: '', mapUrl: 'https://maps.example/1' }
    expect(body).toEqual({
      set_paid: true,
      line_items: [
        {
          product_id: '10',
          quantity: 2,
          variation_id: '24',
          meta_data: [
            { key: 'attribute_pa_size', value: 'l' },
            { key: 'Gift (10 AED)', value: 'Paper' },
            { key: 'Engraving', value: 'A+B-C' },
          ],
          subtotal: '45.0',
          total: '45.0',
        },
        { product_id: '16', quantity: 1 },
      ],
      customer_id: '7',
      payment_method: 'cod',
      payment_method_title: 'Cash',
      status: 'processing',
      customer_note: 'Ring twice',
      billing: expect.objectContaining(to),
      shipping: expect.objectContaining(to),
      shipping_lines: [
        { method_id: 'flat', method_title: 'Flat rate', total: '5.0' },
        { method_id: 'free', method_title: 'Free', total: '0.0' },
      ],
      fee_lines: [{ name: 'Cart Discount', tax_status: 'taxable', total: '-2.5', amount: '-2.5' }],
      coupon_lines: [{ code: 'save', amount: 10, discount_type: 'percent' }],
      subtotal: 61,
      total: 57.4,
    })
  })

  it('says nothing of what was not chosen', async () => {
    const cart = new CartModel({}, {})
    cart.addProductToCart({ product: cap })
    expect(Order.toJson(cart, undefined, false)).toEqual({
      set_paid: false,
      line_items: [{ product_id: '16', quantity: 1 }],
      customer_id: null,
    })
  })

  it('puts the place on the map before the note where the shop wants it', async () => {
    const cart = await richCart()
    await withSettings({ paymentSettings: { EnableAddressLocationNote: true } }, () => {
      const { customer_note } = Order.toJson(cart, undefined, false)
      expect(customer_note).toBe('URL:https://maps.example/1\nRing twice')
    })
  })
})
