import { filledText, record } from '@/common/tools/read'

/** A picture on Instagram. */
export class HashtagPost {
  /** Its page goes by this code. */
  readonly id: string
  readonly image: string

  constructor(id: string, image: string) {
    this.id = id
    this.image = image
  }

  static fromJson(json: unknown): HashtagPost | undefined {
    const from = record(json)
    const [id, image] = [filledText(from.shortcode), filledText(from.thumbnail_src)]
    return id && image ? new HashtagPost(id, image) : undefined
  }
}
