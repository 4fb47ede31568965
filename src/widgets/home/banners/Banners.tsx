import { BannerGroupItems } from './BannerGroupItems'
import { BannerSliderItems } from './BannerSliderItems'
import type { BannersProps } from './readBanners'

/** Pictures that lead into the shop: side by side, or one at a time. */
export function Banners({ slider, group }: BannersProps) {
  return slider ? <BannerSliderItems {...slider} /> : group && <BannerGroupItems {...group} />
}
