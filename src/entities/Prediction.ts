import { record, text } from '@/common/tools/read'

/** A place that the map search suggests; its coordinates are loaded only once it is chosen. */
export class Prediction {
  readonly description: string = ''
  readonly placeId?: string
  readonly lat?: string
  readonly lng?: string

  constructor(fields: Partial<Prediction> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): Prediction {
    const from = record(json)
    return new Prediction({ description: text(from.description) ?? '', placeId: text(from.place_id) })
  }
}
