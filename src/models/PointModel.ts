import { Services } from '@/services/Services'
import type { Point } from '@/entities/Point'
import { Loaded } from './tools/Loaded'

/** The signed-in shopper's reward points. */
export class PointModel extends Loaded<Point> {
  get point(): Point | undefined {
    return this.value
  }

  getMyPoint(cookie: string): Promise<void> {
    return this.load(() => Services.getMyPoint(cookie))
  }
}
