import { beforeEach, expect, test, vi } from 'vitest'
import { addressOf, MainTabControlDelegate, Navigator, pageAt, rootNavigator, type RouteName } from '@/routes'

const names = (navigator: Navigator) => navigator.pages.map((page) => page.name)

beforeEach(() => {
  rootNavigator.reset('/dashboard')
  const tabs = ['home', 'category', 'cart'].map((layout) => ({
    layout,
    navigator: new Navigator(() => null),
  }))
  MainTabControlDelegate.install(tabs)
  MainTabControlDelegate.animateTo(0)
})

test('a page answers once, whichever way it goes', async () => {
  const popped = rootNavigator.pushNamed('/register')
  rootNavigator.pop('done')
  const replaced = rootNavigator.pushNamed('/register')
  rootNavigator.replace(rootNavigator.pages.at(-1), '/orders')
  const cleared = rootNavigator.pushNamed('/register')
  rootNavigator.popToFirst()
  expect(await Promise.all([popped, replaced, cleared])).toEqual(['done', undefined, undefined])
  expect(names(rootNavigator)).toEqual(['/dashboard'])
})

test('a double tap opens one page', () => {
  void rootNavigator.pushNamed('/product-detail', { id: '1' })
  void rootNavigator.pushNamed('/product-detail', { id: '1' })
  void rootNavigator.pushNamed('/product-detail', { id: '2' })
  expect(names(rootNavigator)).toEqual(['/dashboard', '/product-detail', '/product-detail'])
})

test('there is only one main screen, wherever it is opened', () => {
  const tab = MainTabControlDelegate.current!.navigator
  for (const open of [
    () => void tab.pushNamed('/dashboard'),
    () => tab.replace(tab.pages[0], '/dashboard'),
    () => tab.reset('/dashboard'),
  ]) {
    void rootNavigator.pushNamed('/login', {})
    open()
    expect(names(rootNavigator)).toEqual(['/dashboard'])
    expect(tab.pages).toHaveLength(1)
  }
})

test('tabs switch by layout; a second tap leads back to the first page of a tab', () => {
  MainTabControlDelegate.tap(1)
  const { navigator } = MainTabControlDelegate.current!
  void navigator.pushNamed('/products', {})
  MainTabControlDelegate.changeTab('cart')
  expect(MainTabControlDelegate.index).toBe(2)
  expect(navigator.canPop).toBe(true)
  MainTabControlDelegate.tap(1)
  expect(navigator.canPop).toBe(false)

  MainTabControlDelegate.changeTab('blogs')
  expect(names(rootNavigator)).toEqual(['/dashboard', '/blogs'])
})

test('fewer tabs than before show the first one', () => {
  MainTabControlDelegate.animateTo(2)
  MainTabControlDelegate.install(MainTabControlDelegate.tabs.slice(0, 2))
  expect(MainTabControlDelegate.index).toBe(0)
})

test('where no tab is called home, the first one is, and the console blames nobody', () => {
  const told = vi.spyOn(console, 'error')
  MainTabControlDelegate.install(MainTabControlDelegate.tabs.slice(1))
  MainTabControlDelegate.animateTo(1)
  MainTabControlDelegate.changeTab('home')
  expect(MainTabControlDelegate.index).toBe(0)
  expect(told).not.toHaveBeenCalled()
})

const page = (name: RouteName, args = {}) => ({ key: 1, name, args, done: () => {} })

test.each<[RouteName, object, string]>([
  ['/product-detail', { id: '12', product: {} }, '/product-detail?id=12'],
  ['/products', { category: '5', title: 'Shoes' }, '/products?category=5'],
  [
    '/products',
    { onSale: true, attribute: '1 pa_%d1%86 4 5' },
    '/products?onSale=true&attribute=1+pa_%25d1%2586+4+5',
  ],
  ['/search', { text: 'tea & cups', category: '5' }, '/search?text=tea+%26+cups&category=5'],
  ['/products', { order: 'x=1', minPrice: -3 }, '/products'],
  ['/orders', {}, '/orders'],
])('%s %o has the address %s', (name, args, address) => {
  const below = page('/dashboard')
  expect(addressOf([below, page(name, args)])).toBe(address)
  const opened = pageAt(new URL(address, 'http://localhost'))!
  expect(addressOf([below, page(opened.name, opened.args)])).toBe(address)
  // What can't be shown again leads back to the page below it.
  expect(addressOf([below, page(name, args), page('/checkout')])).toBe(address)
})

test('the first page of a tab has an address only if the shopper has changed it', () => {
  expect(addressOf([page('/search')])).toBe('/')
  expect(addressOf([page('/search', { text: 'tea' })])).toBe('/search?text=tea')
})

test('an address opens nothing but the pages that have one, by a number', () => {
  for (const address of ['/checkout', '/product-detail?id=../orders/7', '/product-detail', '/'])
    expect(pageAt(new URL(address, 'http://localhost'))).toBeUndefined()
})
