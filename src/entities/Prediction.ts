import { list, number, record, text } from '@/common/tools/read'

/** A place that the map search suggests; its coordinates are loaded only once it is chosen. */
export class Prediction {
  readonly description: string = ''
  readonly placeId?: string
  /** The part of the description that the shopper has typed: where it begins and ends. */
  readonly typed?: readonly [start: number, end: number]
  readonly lat?: string
  readonly lng?: string

  constructor(fields: Partial<Prediction> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): Prediction {
    const from = record(json)
    const { offset, length } = record(list(from.matched_substrings)[0])
    const start = number(offset) ?? 0
    return new Prediction({
      description: text(from.description) ?? '',
      placeId: text(from.place_id),
      typed: [start, start + (number(length) ?? 0)],
    })
  }
}
