import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { vendorSettings } from '@/common/config'
import { ShopError } from '@/common/http/ShopError'
import { readPosition, type Position } from '@/common/readPosition'
import { Prediction } from '@/entities/Prediction'
import type { Store } from '@/entities/Store'
import { S } from '@/messages/S'
import { Loaded } from '@/models/tools/Loaded'
import { latest } from '@/models/tools/latest'
import { Services } from '@/services/Services'

/** Debounce of the suggested places while somebody types, in milliseconds. */
const TYPING_PAUSE = 300

/** What a search on the map has found. */
interface Found {
  /** The place that was searched around; absent when all stores show. */
  readonly place?: Position
  readonly stores: readonly LocatedStore[]
}

export type LocatedStore = Store & Position

/** What the shopper has brought into the middle of the map. */
interface View {
  readonly of: Found | undefined
  readonly center: Position
  /** Whose card shows. */
  readonly store: LocatedStore | undefined
}

/**
 * The stores on the map: at first all of them, then those around the shopper, if the phone tells where that is, or
 * around a place that the shopper looks for.
 */
export class MapModel {
  /** The text of the search field. */
  address = ''
  suggestions: readonly Prediction[] = []
  readonly found = new Loaded<Found>()

  /** Holds only for the search that it belongs to: the next one begins with its own place. */
  private view: View | undefined = undefined

  #pause: ReturnType<typeof setTimeout> | undefined
  #startSuggesting = latest()
  /** Marks the requests of one search for a place, from its first letter to the choice. */
  #session = newSession()
  #isUsed = false

  constructor() {
    makeAutoObservable<MapModel, 'view'>(
      this,
      { found: false, suggestions: observableRef, view: observableRef },
      { autoBind: true },
    )
  }

  get stores(): readonly LocatedStore[] {
    return this.found.value?.stores ?? []
  }

  get selected(): LocatedStore | undefined {
    return this.currentView?.store ?? this.stores[0]
  }

  get center(): Position | undefined {
    return this.currentView?.center ?? this.found.value?.place ?? this.stores[0]
  }

  /** The map shows another part than the one that was searched. */
  get isMoved(): boolean {
    return this.currentView !== undefined && this.currentView.center !== this.currentView.store
  }

  private get currentView(): View | undefined {
    return this.view?.of === this.found.value ? this.view : undefined
  }

  get markers() {
    const shown = this.stores.filter(
      (store) => vendorSettings.ShowAllVendorMarkers || store === this.selected,
    )
    return shown.map(({ id, name, lat, lng }) => ({ id, label: name, lat, lng }))
  }

  async start(): Promise<void> {
    void this.showAll()
    const position = await readPosition()
    // The shopper may have taken long to allow it.
    if (position && !this.#isUsed) await this.searchAround(position)
  }

  showAll(): Promise<void> {
    this.address = ''
    return this.found.load(async () => ({ stores: located(await Services.searchStores({})) }))
  }

  searchAround(place: Position): Promise<void> {
    this.address = ''
    return this.found.load(() => storesAround(place))
  }

  select(store: LocatedStore): void {
    this.#isUsed = true
    this.view = { of: this.found.value, center: store, store }
  }

  move(center: Position): void {
    this.#isUsed = true
    this.view = { of: this.found.value, center, store: this.selected }
  }

  typeAddress(text: string): void {
    this.#isUsed = true
    this.address = text
    clearTimeout(this.#pause)
    if (text.trim()) this.#pause = setTimeout(() => void this.#suggest(), TYPING_PAUSE)
    else this.#dropSuggestions()
  }

  /** Goes to the first place that fits what is typed. */
  async submit(): Promise<void> {
    if (!this.address.trim()) return
    clearTimeout(this.#pause)
    await this.#suggest()
    const [first] = this.suggestions
    if (first) await this.choose(first)
  }

  choose(suggestion: Prediction): Promise<void> {
    this.#isUsed = true
    this.address = suggestion.description
    this.#dropSuggestions()
    const session = this.#session
    this.#session = newSession()
    return this.found.load(async () => {
      const { lat, lng } = await Services.getPlaceDetail(suggestion, session)
      if (!lat || !lng) throw new ShopError('refused', S.nothingFor(suggestion.description))
      return storesAround({ lat: Number(lat), lng: Number(lng) })
    })
  }

  close(): void {
    clearTimeout(this.#pause)
  }

  async #suggest(): Promise<void> {
    const isWanted = this.#startSuggesting()
    const places = await Services.getAutoCompletePlaces(this.address.trim(), this.#session).catch(() => [])
    if (isWanted()) runInAction(() => (this.suggestions = places))
  }

  #dropSuggestions(): void {
    clearTimeout(this.#pause)
    this.#startSuggesting()
    this.suggestions = []
  }
}

const newSession = () => crypto.getRandomValues(new Uint32Array(4)).join('-')

async function storesAround(place: Position): Promise<Found> {
  const near = new Prediction({ lat: String(place.lat), lng: String(place.lng) })
  return { place, stores: located(await Services.getNearbyStores(near)) }
}

function located(stores: readonly Store[]): LocatedStore[] {
  return stores.filter((store): store is LocatedStore => store.lat !== undefined)
}
