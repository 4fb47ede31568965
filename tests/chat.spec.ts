import { expect, test, type Browser, type Page } from '@playwright/test'
import { openShop, sentCode, sentMessages } from './openShop'
import { signIn, tab } from './shopper'

const withContacts = { layout: { TabBar: { profile: { showChat: true } } } }

const field = (page: Page) => page.getByRole('textbox', { name: 'Message' })
const log = (page: Page) => page.getByRole('log')
/** What was written, without the times between it. */
const words = (page: Page) => log(page).getByText(/^(First|Second|Third|Fourth|Fifth)$/)

async function write(page: Page, text: string) {
  await field(page).fill(text)
  await page.keyboard.press('Enter')
}

/** The shopper's chat with the shop. */
async function openChat(page: Page) {
  await page.getByRole('button', { name: 'Contact' }).click()
  await page.getByRole('button', { name: 'Message', exact: true }).click()
}

/** Whoever answers for the shop, or for a store, on a phone of their own. */
async function openHelper(browser: Browser, name: 'help' | 'vendor' = 'help'): Promise<Page> {
  const helper = await (await browser.newContext()).newPage()
  await openShop(helper)
  await signIn(helper, name)
  return helper
}

test('two people see at once what the other writes, and that they are typing', async ({ page, browser }) => {
  await openShop(page, withContacts)
  await signIn(page)
  const helper = await openHelper(browser)
  await openChat(page)
  await write(page, 'Is the <b>teapot</b> back?')

  // Whoever is away hears of it.
  await expect(helper.getByRole('button', { name: /^Conversations/ })).toContainText('1')
  await helper.getByRole('status').getByRole('button', { name: 'Show Details' }).click()
  await expect(log(helper)).toContainText('Is the <b>teapot</b> back?')
  await field(helper).pressSequentially('Yes')
  await expect(page.getByText('is typing...')).toBeVisible()
  await field(helper).fill('')
  await expect(page.getByText('is typing...')).toBeHidden()
  await write(helper, 'Yes: https://shop.example/teapot.')
  await expect(log(page).getByRole('link')).toHaveText('https://shop.example/teapot')

  // Both look at the chat, so nothing is unread and nobody needs a notice.
  await helper.getByRole('button', { name: 'Back' }).click()
  await expect(helper.getByRole('button', { name: 'Conversations', exact: true })).toBeVisible()
  const notices = (await sentMessages(page)).filter(({ kind }) => kind === 'push')
  expect(notices).toHaveLength(1)
})

test('a store answers under its own name, not that of its owner', async ({ page, browser }) => {
  await openShop(page)
  await signIn(page)
  const owner = await openHelper(browser, 'vendor')
  await page.goto('/store-detail?id=3')
  await page.getByRole('button', { name: 'Message' }).click()
  await write(page, 'Do you have moss?')
  await owner.getByRole('status').getByRole('button', { name: 'Show Details' }).click()
  await write(owner, 'By the metre')
  await expect(log(page)).toContainText('By the metre')
  await page.goto('/list-chat')
  await expect(page.getByRole('button', { name: /^The Green Corner/ })).toContainText('By the metre')
})

test('a chat follows who signs in or out in another window', async ({ page, context }) => {
  await openShop(page, withContacts)
  const other = await context.newPage()
  await other.goto('/')
  await tab(other, 'Account').click()
  await openChat(other)
  await signIn(page)
  await write(other, 'Only for the shop')
  await expect(log(other)).toContainText('Only for the shop')
  await page.getByRole('button', { name: 'Sign Out' }).click()
  await expect(field(other)).toHaveCount(0)
  await signIn(page, 'vendor')
  await expect(other.getByText('Write the first message')).toBeVisible()
  await expect(field(other)).toHaveValue('')
})

test('a message that did not get there can be sent again, and arrives once', async ({ page, context }) => {
  await openShop(page, withContacts)
  await signIn(page)
  await openChat(page)
  await write(page, 'First')
  await expect(log(page)).toContainText(/\d:\d\d [AP]MFirst$/)

  await context.setOffline(true)
  await write(page, 'Second')
  await expect(page.getByRole('alert')).toContainText('Not sent')
  await page.getByRole('button', { name: 'Back' }).click()
  await context.setOffline(false)
  await openChat(page)
  await expect(page.getByRole('alert')).toBeHidden()
  await expect(words(page)).toHaveText(['First', 'Second'])

  // The shop has it, and only its answer gets lost.
  await writeDuring(page, 'Third', { cut: true, when: 'after' })
  await expect(words(page)).toHaveText(['First', 'Second', 'Third'])
  await writeDuring(page, 'Fourth', { status: 403, message: 'No' })
  await expect(page.getByRole('alert')).toContainText('Not sent. No')
  await page.getByRole('button', { name: 'Send Again' }).click()
  await expect(page.getByRole('alert')).toBeHidden()
  await writeDuring(page, 'Fifth', { status: 403, message: 'No' })
  await expect(page.getByRole('alert')).toContainText('Not sent. No')
  await page.reload()
  await expect(words(page)).toHaveText(['First', 'Second', 'Third', 'Fourth', 'Fifth'])
  await expect(page.getByRole('alert')).toBeHidden()
})

/** Writes while the shop has a trouble, which mustn't hit the word that somebody is typing. */
async function writeDuring(page: Page, text: string, trouble: object) {
  const typing = page.waitForResponse((reply) =>
    Boolean(reply.request().postData()?.includes('"userTyping":true')),
  )
  await field(page).fill(text)
  await typing
  await page.request.post('/demo-shop/fail', { data: { path: 'cloud/write', ...trouble } })
  await page.keyboard.press('Enter')
}

test('a long chat loads what is older, and stays where it is read', async ({ page }) => {
  await openShop(page, withContacts)
  await signIn(page)
  await openChat(page)
  for (let number = 1; number <= 33; number++) await write(page, `Number ${number}.`)
  await expect(page.getByText('Number 33.')).toBeInViewport()
  await expect(log(page).getByText(/^Number/)).toHaveCount(33)
  await expect(log(page).locator('[aria-busy=true]')).toHaveCount(0, { timeout: 30_000 })
  // It opens again by itself, with what was being written.
  await field(page).fill('And one more')
  await page.reload()
  await expect(field(page)).toHaveValue('And one more')
  await expect(page.getByText('Number 33.')).toBeInViewport()
  await expect(log(page).getByText(/^Number/)).toHaveCount(30)
  await page.getByText('Number 8.').scrollIntoViewIfNeeded()
  await expect(log(page).getByText(/^Number/)).toHaveCount(33)
  await expect(page.getByText('Number 8.')).toBeInViewport()
})

test('a new shopper confirms the e-mail address before the first chat', async ({ page, browser }) => {
  await openShop(page, withContacts)
  await tab(page, 'Account').click()
  await openChat(page)
  await page.getByRole('button', { name: 'Create an account' }).click()
  await page.getByLabel('First Name').fill('https://bad.example')
  await page.getByLabel('Last Name').fill('<i>Lee</i>')
  await page.getByLabel('Email').fill('Ann@shop.test')
  await page.getByRole('textbox', { name: 'Password' }).fill('secret')
  await page.getByRole('checkbox').check()
  await page.getByRole('button', { name: 'Create an account' }).click()

  await page.getByRole('button', { name: 'Send Me a Link' }).click()
  await expect(page.getByText('on its way to ann@shop.test')).toBeVisible()
  const mail = (await sentMessages(page)).find((message) => message.kind === 'mail')
  await page.request.get(mail!.link)
  await write(page, 'Hello')

  // Names and words are nothing but text.
  const helper = await openHelper(browser)
  await helper.getByRole('button', { name: /^Conversations/ }).click()
  await helper.getByRole('button', { name: /^https:\/\/bad\.example <i>Lee<\/i>/ }).click()
  await expect(log(helper)).toContainText('Hello')
  await expect(helper.getByRole('link')).toHaveCount(0)
})

test('whoever signed in with a phone number chats under it, and borrows no name', async ({
  page,
  browser,
}) => {
  await openShop(page, { ...withContacts, settings: { loginSettings: { showSMSLogin: true } } })
  await tab(page, 'Account').click()
  await openChat(page)
  await page.getByRole('button', { name: 'Phone' }).click()
  await page.getByRole('textbox', { name: 'Phone' }).fill('+971505550100')
  await page.getByRole('button', { name: 'Get code' }).click()
  await page.getByText('Enter the code sent to').waitFor()
  const code = await sentCode(page)
  await page.keyboard.type(code)
  await expect(page.getByRole('heading', { name: 'Lantern Quay' })).toBeVisible()
  await write(page, 'Is anybody there?')
  await expect(log(page)).toContainText(/\d:\d\d [AP]M/)

  const helper = await openHelper(browser)
  await helper.getByRole('button', { name: /^Conversations/ }).click()
  await helper.getByRole('button', { name: /^\+971505550100/ }).click()
  await write(helper, 'Robin is')
  await expect(log(page)).toContainText('Robin is')
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByRole('tab', { name: 'Account' })).not.toContainText('1')
  await helper.getByRole('button', { name: 'Back' }).waitFor()
  await write(helper, 'Hello?')
  await expect(page.getByRole('tab', { name: 'Account' })).toContainText('1')
})
