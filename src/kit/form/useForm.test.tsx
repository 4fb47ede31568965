// @vitest-environment jsdom
import { observer } from 'mobx-react-lite'
import { flushSync } from 'react-dom'
import { createRoot, type Root } from 'react-dom/client'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ShopError } from '@/common/http/ShopError'
import { afterFrame } from '@/common/tools/afterFrame'
import { pause } from '@/common/tools/pause'
import { Button } from '../Button'
import { noticeBoard } from '../notices/noticeBoard'
import { Checkbox } from './Checkbox'
import { all, email, required } from './checks'
import { Form } from './Form'
import { TextField } from './TextField'
import { useForm } from './useForm'

const send = vi.fn<(values: object) => Promise<string>>()
const onDone = vi.fn()

const Registration = observer(function Registration() {
  const form = useForm({
    values: { name: '', mail: '', agrees: false },
    checks: {
      name: required('No name'),
      mail: all(required('No address'), email('Not an address')),
      agrees: required('Not agreed'),
    },
    send,
    onDone,
    refusedField: ({ code }) => (code === 'taken' ? 'mail' : undefined),
  })
  return (
    <Form onSubmit={form.submit}>
      <TextField {...form.field('name')} label="Name" />
      <TextField {...form.field('mail')} label="Mail" autoComplete="email" />
      <Checkbox {...form.box('agrees')}>I agree</Checkbox>
      <Button type="submit" busy={form.isBusy}>
        Send
      </Button>
    </Form>
  )
})

let root: Root

beforeEach(() => {
  vi.resetAllMocks()
  root = createRoot(document.body.appendChild(document.createElement('div')))
  flushSync(() => root.render(<Registration />))
})
afterEach(async () => {
  root.unmount()
  // After an answer the form gives back the focus, which needs the test's window.
  await new Promise<void>((done) => afterFrame(done))
})

const field = (name: string) => document.querySelector<HTMLInputElement>(`input[name="${name}"]`)!
const focused = () => document.activeElement?.getAttribute('name')
const errors = () =>
  [...document.querySelectorAll('p, label span + span')].map(({ textContent }) => textContent)
const press = () => document.querySelector<HTMLElement>('button[aria-busy], button[type="submit"]')?.click()

function type(name: string, text: string) {
  const input = field(name)
  // React only hears of a value that was set behind its back.
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(input, text)
  flushSync(() => input.dispatchEvent(new Event('input', { bubbles: true })))
}

function fillIn() {
  type('name', 'Amira ')
  type('mail', 'amira@shop.test ')
  flushSync(() => field('agrees').click())
}

test('tells from the first try on what is wrong, and leads to the first wrong field', () => {
  type('mail', 'amira@')
  expect(errors()).toEqual([])
  press()
  expect(errors()).toEqual(['No name', 'Not an address', 'Not agreed'])
  expect(focused()).toBe('name')
  type('name', 'Amira')
  expect(errors()).toEqual(['Not an address', 'Not agreed'])
  press()
  expect([focused(), field('mail').value]).toEqual(['mail', 'amira@'])
  expect(send).not.toHaveBeenCalled()
})

test('sends once however often it is pressed, and shows a refusal beside its field until that changes', async () => {
  send.mockRejectedValueOnce(new ShopError('refused', 'Taken', { code: 'taken' }))
  fillIn()
  press()
  press()
  expect(send.mock.calls).toEqual([[{ name: 'Amira', mail: 'amira@shop.test', agrees: true }]])
  await vi.waitFor(() => expect(focused()).toBe('mail'))
  expect(errors()).toEqual(['Taken'])
  type('mail', 'amira@other.test')
  expect(errors()).toEqual([])

  send.mockRejectedValueOnce(new ShopError('offline', 'No line'))
  press()
  await vi.waitFor(() => expect(noticeBoard.flash).toMatchObject({ text: 'No line', kind: 'error' }))
  expect([errors(), field('name').value]).toEqual([[], 'Amira'])

  send.mockResolvedValueOnce('welcome')
  press()
  await vi.waitFor(() => expect(onDone).toHaveBeenCalledWith('welcome'))
  expect(noticeBoard.flash).toBeUndefined()
})

test('takes no answer once its page has closed', async () => {
  let answer = () => {}
  send.mockReturnValueOnce(new Promise((resolve) => (answer = () => resolve('welcome'))))
  fillIn()
  press()
  flushSync(() => root.unmount())
  answer()
  await pause()
  expect(send).toHaveBeenCalledOnce()
  expect(onDone).not.toHaveBeenCalled()
})
