import { list, record, text } from '@/common/tools/read'

interface Tracking {
  readonly id: string
  readonly trackingNumber: string
}

/** The shipments that the tracking service knows. */
export class AfterShip {
  trackings: readonly Tracking[] = []

  static fromJson(json: unknown): AfterShip {
    const afterShip = new AfterShip()
    afterShip.trackings = list(record(record(json).data).trackings)
      .map(record)
      .map((tracking) => ({
        id: text(tracking.id) ?? '',
        trackingNumber: text(tracking.tracking_number) ?? '',
      }))
    return afterShip
  }
}
