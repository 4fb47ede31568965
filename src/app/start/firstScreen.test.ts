import { expect, test } from 'vitest'
import { firstScreen, type FirstScreen, type StartFacts } from './firstScreen'

const usual: StartFacts = {
  hasConfig: true,
  isWeb: false,
  onBoardingPages: 3,
  asksForPage: false,
  showsOnce: true,
  seen: true,
  mustSignIn: false,
}

test.each<[string, Partial<StartFacts>, FirstScreen]>([
  ['a shopper who comes back', {}, 'tabs'],
  ['the first start', { seen: false }, 'onboarding'],
  ['the first start, and the shop is closed to strangers', { seen: false, mustSignIn: true }, 'onboarding'],
  ['a build that shows onboarding each time', { showsOnce: false }, 'onboarding'],
  ['the web build', { seen: false, isWeb: true }, 'tabs'],
  ["the first start, with a friend's link", { seen: false, asksForPage: true }, 'tabs'],
  ['no pages to show', { seen: false, onBoardingPages: 0 }, 'tabs'],
  ['nobody signed in where someone must be', { mustSignIn: true }, 'login'],
  ['no configuration, whatever else', { hasConfig: false, seen: false, mustSignIn: true }, 'failed'],
])('%s', (_, facts, screen) => {
  expect(firstScreen({ ...usual, ...facts })).toBe(screen)
})
