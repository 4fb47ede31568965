// @vitest-environment jsdom
import { runInAction } from 'mobx'
import { expect, test } from 'vitest'
import { AppModel } from '@/models/AppModel'
import { readLayoutConfig } from '@/models/LayoutConfig'
import { MainTabControlDelegate, rootNavigator } from '@/routes'
import { keepTabs } from './keepTabs'

test('a tab keeps its place before the shopper, and its open pages, when the owner puts others beside it', () => {
  const { layout } = new AppModel()
  const show = (...tabs: string[]) =>
    runInAction(() => {
      layout.appConfig = readLayoutConfig({ Setting: {}, TabBar: tabs.map((name) => ({ layout: name })) })
    })
  const shown = () => MainTabControlDelegate.current
  show('home', 'search', 'cart')
  const end = keepTabs(layout)
  void rootNavigator.pushNamed('/dashboard', {})
  MainTabControlDelegate.changeTab('cart')
  void shown()?.navigator.pushNamed('/orders')
  const cart = shown()

  show('home', 'category', 'search', 'cart')
  expect(shown()).toBe(cart)
  show('cart', 'home')
  expect(shown()).toBe(cart)
  show('home', 'search')
  expect(shown()?.layout).toBe('home')

  show('page', 'page')
  show('page', 'page', 'home')
  expect(new Set(MainTabControlDelegate.tabs).size).toBe(3)
  // Somebody else may have signed in.
  const before = shown()
  rootNavigator.reset('/dashboard', {})
  expect(shown()).not.toBe(before)
  end()
})
