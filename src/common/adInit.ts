import { registerPlugin } from '@capacitor/core'
import { adSettings } from './config'
import { printLog } from './log'
import { platform } from './platform'
import { pause } from './tools/pause'

/** What the app uses of `@capacitor-community/admob`. Only a shop with advertising adds it to its phone projects. */
interface AdMob {
  initialize(audience: { tagForChildDirectedTreatment: boolean }): Promise<void>
  addListener(event: 'bannerAdSizeChanged', listener: (size: { height: number }) => void): Promise<unknown>
  showBanner(banner: { adId: string; adSize: string; position: string }): Promise<void>
  removeBanner(): Promise<void>
  prepareInterstitial(ad: { adId: string }): Promise<unknown>
  showInterstitial(): Promise<void>
  prepareRewardVideoAd(ad: { adId: string }): Promise<unknown>
  showRewardVideoAd(): Promise<unknown>
}

const adMob = registerPlugin<AdMob>('AdMob')
let started: Promise<unknown> | undefined

/** Advertising that covers the app comes once a screen, however often the shopper returns to it. */
interface AdScreen {
  wasCovered: boolean
}

/**
 * Shows the kind of advertising that the settings name, while a screen that carries it is in sight. Call the answered
 * function when it no longer is.
 */
export function adInit(screen: AdScreen): () => void {
  if (!adSettings.enable) return () => {}
  let isOpen = true
  const fail = (error: unknown) => printLog(`[ads] ${String(error)}`)
  const mayCover = () => {
    if (!isOpen) return false
    screen.wasCovered = true
    return true
  }
  const shown = showAd(screen, mayCover).catch(fail)
  return () => {
    isOpen = false
    if (adSettings.type === 'googleBanner') void shown.then(() => adMob.removeBanner()).catch(fail)
  }
}

async function showAd(screen: AdScreen, mayCover: () => boolean): Promise<void> {
  if (adSettings.type !== 'googleBanner' && screen.wasCovered) return
  started ??= Promise.all([
    adMob.initialize({ tagForChildDirectedTreatment: false }),
    adMob.addListener('bannerAdSizeChanged', makeRoom),
  ])
  await started
  const side = platform.kind === 'ios' ? 'ios' : 'android'
  const { type, waitingTimeToDisplayInterstitial, waitingTimeToDisplayReward } = adSettings
  if (type === 'googleBanner') {
    const adId = adSettings[`${side}UnitBanner`]
    await adMob.showBanner({ adId, adSize: 'ADAPTIVE_BANNER', position: 'BOTTOM_CENTER' })
  } else if (type === 'googleInterstitial') {
    const loaded = adMob.prepareInterstitial({ adId: adSettings[`${side}UnitInterstitial`] })
    await Promise.all([loaded, pause(waitingTimeToDisplayInterstitial * 1000)])
    if (mayCover()) await adMob.showInterstitial()
  } else if (type === 'googleReward') {
    const loaded = adMob.prepareRewardVideoAd({ adId: adSettings[`${side}UnitReward`] })
    await Promise.all([loaded, pause(waitingTimeToDisplayReward * 1000)])
    if (mayCover()) await adMob.showRewardVideoAd()
  }
}

/** A banner lies over the foot of the app. */
function makeRoom({ height }: { height: number }): void {
  document.documentElement.style.setProperty('--safe-bottom', height > 0 ? `${height}px` : '')
}
