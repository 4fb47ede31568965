import { makeAutoObservable, observableRef } from 'mobx'
import { vendorSettings } from '@/common/config'
import { readPosition, type Position } from '@/common/readPosition'
import { Prediction } from '@/entities/Prediction'
import type { Store } from '@/entities/Store'
import { Services } from '@/services/Services'
import { PlaceSearch } from '@/models/PlaceSearch'
import { Loaded } from '@/models/tools/Loaded'

/** What a search on the map has found. */
interface Found {
  /** The place that was searched around; absent when all stores show. */
  readonly place?: Position
  readonly stores: readonly LocatedStore[]
}

type LocatedStore = Store & Position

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
  readonly search = new PlaceSearch(() => this.center)
  readonly found = new Loaded<Found>()

  /** Holds only for the search that it belongs to: the next one begins with its own place. */
  private view: View | undefined = undefined

  #isUsed = false

  constructor() {
    makeAutoObservable<MapModel, 'view'>(
      this,
      { search: false, found: false, view: observableRef },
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
    if (position && !this.#isUsed && !this.search.term) await this.searchAround(position)
  }

  showAll(): Promise<void> {
    this.search.close()
    return this.found.load(async () => ({ stores: located(await Services.searchStores({ size: 100 })) }))
  }

  searchAround(place: Position): Promise<void> {
    this.search.close()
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

  choose(place: Prediction): Promise<void> {
    this.#isUsed = true
    this.search.close(place.description)
    return this.found.load(async () => storesAround(await this.search.locate(place)))
  }
}

async function storesAround(place: Position): Promise<Found> {
  const near = new Prediction({ lat: String(place.lat), lng: String(place.lng) })
  return { place, stores: located(await Services.getNearbyStores(near)) }
}

function located(stores: readonly Store[]): LocatedStore[] {
  return stores.filter((store): store is LocatedStore => store.lat !== undefined)
}
