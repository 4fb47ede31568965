import type { Position } from '../readPosition'
import { shop } from './shop'

export interface SmartChatSettings {
  /** The floating contact menu of product and store pages. */
  EnableSmartChat: boolean
}

export const smartChatSettings: Readonly<SmartChatSettings> = { EnableSmartChat: false }

export const clickToChatHost = 'wa.me'
export const messengerHost = 'm.me'

export type ContactIcon = 'whatsapp' | 'phone' | 'sms' | 'chat' | 'messenger' | 'email'

interface ContactLink {
  app: string
  iconData: ContactIcon
}

const link = (value: string, app: string, iconData: ContactIcon): ContactLink[] =>
  value ? [{ app, iconData }] : []

/** What the contact menu offers. "firebase" is the chat inside the app, every other one a link. */
export const smartChatContacts: readonly ContactLink[] = [
  ...link(shop.phone, `https://${clickToChatHost}/${shop.phone.replace(/\D/g, '')}`, 'whatsapp'),
  ...link(shop.phone, `tel:${shop.phone}`, 'phone'),
  ...link(shop.phone, `sms://${shop.phone}`, 'sms'),
  { app: 'firebase', iconData: 'chat' },
  ...link(shop.messengerPage, `https://${messengerHost}/${shop.messengerPage}`, 'messenger'),
  ...link(shop.chatAdminEmail, `mailto:${shop.chatAdminEmail}`, 'email'),
]

export const chatAdminEmail: string = shop.chatAdminEmail
/** Tells the receiver of a chat message; chats send no notice when it is empty. */
export const chatPushFunctionUrl: string = shop.chatPushUrl
/** Pictures by e-mail address; initials show when it is empty. */
export const avatarServiceUrl: string = shop.avatarUrl

/** One key for every platform; restrict it to the app. */
export const googleApiKeys = {
  android: shop.googleApiKey,
  ios: shop.googleApiKey,
} as const

/** Base address of place search and geocoding. */
export const googleMapsUrl: string = shop.googleMapsUrl

/** The website that shows the way to a place; phones open it in their maps. */
export const mapsWebsite = 'https://www.google.com'

/** Where the home page finds the pictures of a hashtag. */
export const instagramUrl: string = shop.instagramUrl

export interface MapSettings {
  /** The address of a map's tiles, with `{z}`, `{x}` and `{y}`. Without it there are no maps. */
  tilesUrl: string
  /** Whom the map names as its maker. */
  credit: string
  /** What maps show until they know better. */
  start: Position
}

export const mapSettings: Readonly<MapSettings> = {
  // The braces of an address that lies on the shop come out encoded.
  tilesUrl: shop.mapTilesUrl.replaceAll('%7B', '{').replaceAll('%7D', '}'),
  credit: shop.mapCredit,
  start: readStart(shop.mapStart),
}

function readStart(written: string): Position {
  const [lat = 0, lng = 0] = written.split(',').map((part) => Number(part) || 0)
  return { lat, lng }
}

/** Shows a place on a map of the web: what the shop gets with an address that was picked on one. */
export const mapLinkUrl = 'https://maps.google.com/maps'

export interface AfterShipSettings {
  /** The shop's server that adds the key and answers for one order; no tracking when empty. */
  serverEndpoint: string
  /** The tracking page that an order opens. */
  tracking_url: string
}

export const afterShipSettings: Readonly<AfterShipSettings> = {
  serverEndpoint: shop.trackingUrl,
  tracking_url: shop.trackingPageUrl,
}

export interface CloudSettings {
  /** The demo shop has a cloud of its own at this address. Empty: the Firebase project of the build. */
  demoUrl: string
}

export const cloudSettings: Readonly<CloudSettings> = { demoUrl: shop.demoCloudUrl }

export interface OneSignalSettings {
  enable: boolean
  appID: string
}

export const oneSignalSettings: Readonly<OneSignalSettings> = { enable: false, appID: shop.oneSignalAppId }

export interface AppRatingSettings {
  /** No entry to rate the app. */
  disable: boolean
  android: string
  ios: string
}

export const appRatingSettings: Readonly<AppRatingSettings> = {
  disable: true,
  android: shop.androidId,
  ios: shop.appStoreId,
}
