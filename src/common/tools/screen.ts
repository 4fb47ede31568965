import { serverSettings } from '@/common/config'

/** Whether the tablet layout applies to a screen of this size. */
export function isTablet({ width, height } = { width: innerWidth, height: innerHeight }): boolean {
  return !serverSettings.isBuilder && Math.hypot(width, height) > 1100
}

export function hideKeyboard(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}
