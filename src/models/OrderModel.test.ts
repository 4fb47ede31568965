import { expect, test, vi } from 'vitest'
import { openDemoShop } from '@/services/testShop'
import { OrderModel } from './OrderModel'
import { UserModel } from './UserModel'

test('a cancelled order is cancelled in the shop and in the list, once', async () => {
  openDemoShop()
  const ask = vi.spyOn(globalThis, 'fetch')
  const user = new UserModel()
  await user.login({ username: 'shopper', password: 'shopper' })
  const model = new OrderModel(user)
  await model.getMyOrder()
  const order = model.list.items.find(({ status }) => status === 'processing') ?? expect.fail('no open order')

  const cancelled = await model.cancelOrder(order)
  expect(cancelled).toMatchObject({ id: order.id, status: 'cancelled' })
  await vi.waitFor(() => expect(model.list.items.find(({ id }) => id === order.id)?.status).toBe('cancelled'))

  ask.mockClear()
  expect(await model.cancelOrder(cancelled)).toBe(cancelled)
  expect(ask).not.toHaveBeenCalled()
})
