import { advancedSettings } from '@/common/config'
import type { Point } from '@/entities/Point'
import type { Shopper } from '@/entities/requests'
import { Services } from '@/services/Services'
import { Loaded } from './tools/Loaded'

/** The signed-in shopper's reward points. */
export class PointModel {
  readonly loaded = new Loaded<Point>()
  #shopper: Shopper

  constructor(shopper: Shopper) {
    this.#shopper = shopper
  }

  get point(): Point | undefined {
    return this.loaded.value
  }

  /** What all of them take off; not known until the shop has told. */
  get worth(): number | undefined {
    return this.point?.worthOf(this.point.points)
  }

  /** Never rejects. Another device may have spent some. */
  async load(): Promise<void> {
    const { cookie } = this.#shopper.user ?? {}
    if (cookie && advancedSettings.EnablePointReward)
      await this.loaded.load(() => Services.getMyPoint(cookie))
  }
}
