import { makeAutoObservable } from 'mobx'

/** The places that a directory of listings can be filtered by. No backend of this app has any. */
export class ListingLocationModel {
  locations: readonly { id: string; name: string }[] = []

  constructor() {
    makeAutoObservable(this)
  }
}
