import type { User } from './User'

/** Whoever holds the signed-in user, as the user model does. */
export interface Shopper {
  readonly user?: User
  /** Whose data is on the device, also when the sign-in has ended. */
  readonly owner?: User | undefined
}

export interface NewAccount {
  readonly firstName: string
  readonly lastName: string
  /** The e-mail address. */
  readonly username: string
  readonly password: string
  readonly phoneNumber?: string
  readonly isVendor?: boolean
}

export interface ProfileChanges {
  readonly displayName: string
  readonly email: string
  /** The account's name in addresses of the shop's site. */
  readonly nicename: string
  readonly url: string
  /** A new one, which needs the present one. */
  readonly password?: string
  readonly currentPassword?: string
}

/** How the shop is asked for what it sells. */
export interface OfferRequest {
  readonly lang?: string | undefined
  /** What the shop has said a minute ago won't do. */
  readonly isFresh?: boolean | undefined
}

/** So many products come with each answer; fewer with the last. */
export const PRODUCTS_PER_PAGE = 20

/** Which products the shop is asked for. */
export interface ProductQuery extends OfferRequest {
  /** "0" and "-1" mean every category. */
  readonly categoryId?: string
  readonly tagId?: string
  /** Only directories of listings have places. */
  readonly location?: string
  /** Counted from 1. */
  readonly page?: number
  readonly minPrice?: number
  readonly maxPrice?: number
  readonly orderBy?: string
  readonly order?: string
  readonly featured?: boolean
  readonly onSale?: boolean
  /** The attribute's slug, with the ids of the wanted terms in `attributeTerm`. */
  readonly attribute?: string
  readonly attributeTerm?: string
}

export interface ProductSearch extends ProductQuery {
  readonly name: string
}
