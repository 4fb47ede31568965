import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { mapSettings } from '@/common/config'
import { errorText, ShopError } from '@/common/http/ShopError'
import type { Position } from '@/common/readPosition'
import { pause } from '@/common/tools/pause'
import { S } from '@/messages/S'
import type { LocationResult, NearbyPlace } from '@/entities/LocationResult'
import type { Prediction } from '@/entities/Prediction'
import { latest } from '@/models/tools/latest'
import { Loaded } from '@/models/tools/Loaded'
import { Services } from '@/services/Services'
import { showFlash } from '@/kit/showFlash'

/** Debounce of the search while somebody types, in milliseconds. */
const TYPING_PAUSE = 500

/** The place in the middle of the map, with what is known of it. Answers for an earlier place don't count. */
export class PlaceModel {
  center: Position = mapSettings.start
  /** The map is being dragged: nobody knows yet where to. */
  isMoving = false
  term = ''
  readonly address = new Loaded<LocationResult | undefined>()
  readonly nearby = new Loaded<NearbyPlace[]>()
  readonly suggestions = new Loaded<Prediction[]>()

  /** The place service bills a search and its choice as one. */
  #session = newSession()
  #startTyping = latest()
  #startMove = latest()

  constructor() {
    makeAutoObservable(
      this,
      { center: observableRef, address: false, nearby: false, suggestions: false },
      { autoBind: true },
    )
  }

  startMoving(): void {
    this.#startMove()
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
    for (const question of [this.address, this.nearby, this.suggestions])
      if (question.error !== undefined) void question.reload()
  }

  async search(term: string): Promise<void> {
    const isWanted = this.#startTyping()
    this.term = term
    this.suggestions.clear()
    if (!term.trim()) return
    await pause(TYPING_PAUSE)
    if (isWanted()) await this.suggestions.load(() => Services.getAutoCompletePlaces(term, this.#session))
  }

  /** Goes there. If nobody says where that is, the suggestions show again. */
  async choose(suggestion: Prediction): Promise<void> {
    const { term } = this
    this.term = ''
    this.#startTyping()
    // Nobody shall take the old place for the chosen one.
    this.startMoving()
    const isWanted = this.#startMove()
    try {
      const { lat, lng } = await Services.getPlaceDetail(suggestion, this.#session)
      if (!isWanted()) return
      if (!lat || !lng) throw new ShopError('broken', S.loadFail)
      this.#session = newSession()
      this.moveTo({ lat: Number(lat), lng: Number(lng) })
    } catch (error) {
      if (!isWanted()) return
      runInAction(() => (this.term ||= term))
      this.moveTo(this.center)
      showFlash(errorText(error), { kind: 'error' })
    }
  }
}

/** At most 36 letters, which is all that the service takes. */
const newSession = () => crypto.getRandomValues(new Uint32Array(3)).join('-')
