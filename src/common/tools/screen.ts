import { observable, runInAction } from 'mobx'
import { serverSettings } from '@/common/config'

export interface Size {
  width: number
  height: number
}

const current = observable<Size>({
  width: globalThis.innerWidth ?? 390,
  height: globalThis.innerHeight ?? 844,
})

globalThis.addEventListener?.('resize', () => {
  const { innerWidth: width, innerHeight: height } = globalThis
  // An open keyboard only takes from the height: the layout has to stay as it is while someone types.
  const typing = width === current.width && height < current.height
  if (!typing) runInAction(() => Object.assign(current, { width, height }))
})

/** Whether the tablet layout applies. */
export function isTablet(): boolean {
  return !serverSettings.isBuilder && Math.hypot(current.width, current.height) > 1100
}

/** Whether the side menu stands beside the pages: on desktops, and on tablets held across. */
export function isDisplayDesktop(): boolean {
  const { width, height } = current
  const shortest = Math.min(width, height)
  return shortest >= 900 || (shortest >= 600 && width > height)
}

export function isBigScreen(): boolean {
  return current.width >= 768
}

export function hideKeyboard(): void {
  const field = document.activeElement
  if (field instanceof HTMLElement && field.matches('input, textarea')) field.blur()
}

/** The shopper has asked the phone to keep things still. */
export function prefersStillness(): boolean {
  return matchMedia('(prefers-reduced-motion: reduce)').matches
}
