import type { User } from './User'

/** Whoever holds the signed-in user, as the user model does. */
export interface Shopper {
  user?: User
}

export interface NewAccount {
  firstName: string
  lastName: string
  /** The e-mail address. */
  username: string
  password: string
  phoneNumber?: string
  isVendor?: boolean
}

export interface ProfileChanges {
  displayName: string
  email: string
  /** The account's name in addresses of the shop's site. */
  nicename: string
  url: string
  /** A new one, which needs the present one. */
  password?: string
  currentPassword?: string
}

export interface ProductFilter {
  /** "0" and "-1" mean every category. */
  categoryId?: string
  tagId?: string
  /** Counted from 1. */
  page?: number
  minPrice?: number
  maxPrice?: number
  orderBy?: string
  order?: string
  lang?: string
  featured?: boolean
  onSale?: boolean
  /** The attribute's slug, with the ids of the wanted terms in `attributeTerm`. */
  attribute?: string
  attributeTerm?: string
  userId?: string
}

export interface ProductSearch {
  name: string
  categoryId?: string
  tag?: string
  /** The attribute's slug, with the id of the wanted term in `attributeId`. */
  attribute?: string
  attributeId?: string
  page?: number
  lang?: string
  userId?: string
}
