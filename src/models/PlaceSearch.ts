import { makeAutoObservable } from 'mobx'
import { ShopError } from '@/common/http/ShopError'
import type { Position } from '@/common/readPosition'
import { pause } from '@/common/tools/pause'
import { S } from '@/messages/S'
import type { Prediction } from '@/entities/Prediction'
import { Services } from '@/services/Services'
import { latest } from './tools/latest'
import { Loaded } from './tools/Loaded'

/** Debounce of the suggestions while somebody types, in milliseconds. */
const TYPING_PAUSE = 400

/** Finds places on a map by their names. */
export class PlaceSearch {
  /** What stands in the search field. */
  term = ''
  /** Whether the suggestions show: from the first letter until a place is chosen. */
  isOpen = false
  readonly suggestions = new Loaded<Prediction[]>()

  /** The place service bills all questions of a session as one, from the first letter to the position. */
  #session = newSession()
  #startTyping = latest()
  #readPlace: () => Position | undefined

  /** `readPlace` tells where the map is: a common street name means the one around there. */
  constructor(readPlace: () => Position | undefined) {
    this.#readPlace = readPlace
    makeAutoObservable(this, { suggestions: false }, { autoBind: true })
  }

  async type(term: string): Promise<void> {
    if (!term.trim()) return this.close(term)
    const isWanted = this.#startTyping()
    this.term = term
    this.isOpen = true
    await pause(TYPING_PAUSE)
    if (isWanted()) await this.#suggest()
  }

  /** The first place that fits what is typed. */
  async findFirst(): Promise<Prediction | undefined> {
    const isWanted = this.#startTyping()
    if (this.isOpen) await this.#suggest()
    return isWanted() ? this.suggestions.value?.[0] : undefined
  }

  /** Closes the suggestions and leaves a text in the field: the name of the chosen place, or nothing. */
  close(term = ''): void {
    this.#startTyping()
    this.term = term
    this.isOpen = false
    this.suggestions.clear()
  }

  async locate(place: Prediction): Promise<Position> {
    const { lat, lng } = await Services.getPlaceDetail(place, this.#session)
    this.#session = newSession()
    if (!lat || !lng) throw new ShopError('refused', S.nothingFor(place.description))
    return { lat: Number(lat), lng: Number(lng) }
  }

  #suggest(): Promise<void> {
    return this.suggestions.load(() =>
      Services.getAutoCompletePlaces(this.term.trim(), this.#session, this.#readPlace()),
    )
  }
}

/** The service takes at most 36 letters. */
const newSession = () => crypto.getRandomValues(new Uint32Array(3)).join('-')
