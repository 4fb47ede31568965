import { expect, test } from 'vitest'
import { openDemoShop } from '@/services/testShop'
import { OrderModel } from '@/models/OrderModel'
import { UserModel } from '@/models/UserModel'
import { OrderDetailModel } from './OrderDetailModel'

test('a cancellation counts when only its answer got lost, and fails when the shop never heard of it', async () => {
  const shop = openDemoShop()
  const user = new UserModel()
  await user.login({ username: 'shopper', password: 'shopper' })
  const order = new OrderModel(user)
  await order.getMyOrder()
  const open = order.list.items.find(({ status }) => status === 'processing') ?? expect.fail('no open order')
  const statuses = () => [detail.order.value, order.list.items.find(({ id }) => id === open.id)]
  const detail = new OrderDetailModel({ user, order }, open.id, open)

  shop.trouble.fail({ path: 'plumo_order/update', cut: true })
  await expect(detail.cancel()).rejects.toThrow()
  expect(statuses()).toMatchObject([{ status: 'processing' }, { status: 'processing' }])

  shop.trouble.fail({ path: 'plumo_order/update', cut: true, when: 'after' })
  expect(await detail.cancel()).toMatchObject({ status: 'cancelled' })
  expect(statuses()).toMatchObject([{ status: 'cancelled' }, { status: 'cancelled' }])
})
