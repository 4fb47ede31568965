import { makeAutoObservable, observableRef } from 'mobx'
import { mapSettings } from '@/common/config'
import type { Position } from '@/common/readPosition'
import type { LocationResult, NearbyPlace } from '@/entities/LocationResult'
import type { Prediction } from '@/entities/Prediction'
import { Services } from '@/services/Services'
import { PlaceSearch } from '@/models/PlaceSearch'
import { latest } from '@/models/tools/latest'
import { Loaded } from '@/models/tools/Loaded'

/** The place in the middle of the map, with what is known of it. Answers for an earlier place don't count. */
export class PlaceModel {
  center: Position = mapSettings.start
  /** The map is being dragged: nobody knows yet where to. */
  isMoving = false
  /** Only a place with an address counts: a map that knows no better begins on the sea. */
  readonly search = new PlaceSearch(() => this.address.value?.latLng)
  readonly address = new Loaded<LocationResult | undefined>()
  readonly nearby = new Loaded<NearbyPlace[]>()

  #startMove = latest()

  constructor() {
    makeAutoObservable(
      this,
      { center: observableRef, search: false, address: false, nearby: false },
      { autoBind: true },
    )
  }

  startMoving(): void {
    this.#startMove()
    this.search.close()
    this.isMoving = true
    this.address.clear()
  }

  moveTo(center: Position): void {
    this.#startMove()
    this.isMoving = false
    this.center = center
    this.address.clear()
    void this.address.load(() => Services.getAddressAt(center))
    void this.nearby.load(() => Services.getNearbyPlaces(center))
  }

  /** Asks again for whatever didn't come. */
  retry(): void {
    for (const question of [this.address, this.nearby])
      if (question.error !== undefined) void question.reload()
  }

  choose(place: Prediction): void {
    const isWanted = this.#startMove()
    this.search.close(place.description)
    this.isMoving = false
    // Nobody shall take the old place for the chosen one.
    this.address.clear()
    void this.address.load(async () => {
      const center = await this.search.locate(place)
      // From here on, another request asks for the address.
      if (isWanted()) this.moveTo(center)
      return undefined
    })
  }
}
