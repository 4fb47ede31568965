import { decodeText } from '@/common/tools/decodeText'
import { filledText, isRecord, list, number, record, text, texts, type JsonRecord } from '@/common/tools/read'
import { or, readFields, writeFields, type StoredForm } from '@/common/tools/storedFields'

/** A vendor's store on the marketplace. */
export class Store {
  readonly id: string = ''
  readonly name: string = ''
  readonly email?: string
  /** Stars; 0 means not rated. */
  readonly rating: number = 0
  readonly image?: string
  /** The address in one line. */
  readonly address?: string
  readonly banner?: string
  readonly phone?: string
  readonly website?: string
  /** Latitude and longitude are both there or both absent. */
  readonly lat?: number
  readonly lng?: number
  /** Links by the network's name. */
  readonly socials: Readonly<Record<string, string>> = {}

  constructor(fields: Partial<Store> = {}) {
    Object.assign(this, fields)
  }

  static fromDokanJson(json: unknown): Store {
    const from = record(json)
    const names = [from.first_name, from.last_name]
    const [lat, lng] = (text(from.location) ?? '').split(',').map(number)
    return new Store({
      id: text(from.id) ?? '',
      name: decodeText(
        filledText(from.store_name) ??
          filledText(from.shop_name) ??
          filledText(from.name) ??
          texts(names).join(' '),
      ),
      email: filledText(from.email),
      rating: number(record(from.rating).rating) ?? 0,
      image: picture(from.gravatar),
      address: filledText(record(from.address).street_1),
      banner: picture(from.banner),
      phone: filledText(from.phone),
      website: Object.values(record(from.social)).map(filledText).find(Boolean),
      socials: readSocials(from.social),
      ...position(lat, lng),
    })
  }

  static fromWCFMJson(json: unknown): Store {
    const from = record(json)
    const settings = isRecord(from.settings) ? from.settings : undefined
    const banners = [from.vendor_banner, from.vendor_list_banner]
    const store = new Store({
      id: text(from.vendor_id) ?? '',
      name: decodeText(text(from.vendor_shop_name) ?? ''),
      email: filledText(from.vendor_email),
      address: filledText(from.vendor_address),
      banner: picture(from.mobile_banner, ...(settings ? banners : [from.vendor_shop_logo, ...banners])),
    })
    if (!settings) return store
    return Object.assign(store, {
      image: webLink(settings.gravatar) ?? picture(from.vendor_shop_logo),
      banner: webLink(settings.mobile_banner) ?? webLink(settings.banner) ?? store.banner,
      phone: firstText(settings.phone, ...list(settings.phone)),
      socials: readSocials(settings.social),
      ...position(number(settings.store_lat), number(settings.store_lng)),
    })
  }

  static fromLocalJson(json: unknown): Store {
    return new Store(readFields(json, form))
  }

  toJson(): JsonRecord {
    return writeFields(this, form)
  }
}

/** What a product in the cart tells of its store. */
const form: StoredForm<Store> = {
  id: or(text, ''),
  name: or(text, ''),
  email: { read: text },
  rating: or(number, 0),
  image: { read: text },
  address: { read: text },
  banner: { read: text },
  phone: { read: text },
  website: { read: text },
  lat: false,
  lng: false,
  socials: false,
}

function position(lat?: number, lng?: number): { lat?: number; lng?: number } {
  return lat === undefined || lng === undefined ? {} : { lat, lng }
}

function firstText(...values: unknown[]): string | undefined {
  return values.map(filledText).find(Boolean)
}

/** Both marketplaces put attachment numbers where a picture's address should be. */
function picture(...values: unknown[]): string | undefined {
  return firstText(...values.filter((value) => number(value) === undefined))
}

/** The settings of a store also hold other texts there. */
function webLink(value: unknown): string | undefined {
  const link = text(value)
  return link?.includes('http') ? link : undefined
}

/** Both marketplaces shorten the name of one network. */
function readSocials(json: unknown): Record<string, string> {
  const { fb, ...socials } = record(json)
  return Object.fromEntries(
    Object.entries(fb ? { ...socials, facebook: fb } : socials).flatMap(([name, value]) => {
      const link = filledText(value)
      return link ? [[name, link]] : []
    }),
  )
}
