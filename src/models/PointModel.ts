import type { Point } from '@/entities/Point'
import { Services } from '@/services/Services'
import { Loaded } from './tools/Loaded'

/** The signed-in shopper's reward points. */
export class PointModel {
  readonly loaded = new Loaded<Point>()

  get point(): Point | undefined {
    return this.loaded.value
  }

  getMyPoint(cookie: string): Promise<void> {
    return this.loaded.load(() => Services.getMyPoint(cookie))
  }
}
