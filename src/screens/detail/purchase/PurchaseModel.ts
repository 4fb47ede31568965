import { makeAutoObservable, observableRef } from 'mobx'
import { isProductGone } from '@/common/http/ShopError'
import { S } from '@/messages/S'
import type { AddonsOption } from '@/entities/AddonsOption'
import type { Download } from '@/entities/Download'
import { isPlainChoice } from '@/entities/isPlainChoice'
import { Product } from '@/entities/Product'
import type { ProductAddons } from '@/entities/ProductAddons'
import type { ProductAttribute } from '@/entities/ProductAttribute'
import type { ProductVariation } from '@/entities/ProductVariation'
import type { AppModel } from '@/models/AppModel'
import type { CartModel } from '@/models/cart/CartModel'
import { missingAddons, type CartChoice } from '@/models/cart/CartPlatform'
import { priceOf, shownLineTotal } from '@/models/cart/totals'
import type { DownloadModel } from '@/models/DownloadModel'
import { loadProduct, type Sold } from '@/models/loadProduct'
import { Loaded } from '@/models/tools/Loaded'
import type { UserModel } from '@/models/UserModel'
import { chosenOptions, type SelectedOptions } from './addons'
import { allowedQuantities } from './allowedQuantities'
import { GroupChoice } from './GroupChoice'
import { choiceBefore, type KeptChoice } from './keptChoice'
import { offerOf, type Offer } from './offer'
import {
  chooseOption,
  optionState,
  pictureOf,
  startChoice,
  type OptionState,
  type VariationChoice,
} from './variations'

interface Context {
  app: AppModel
  cart: CartModel
  download: DownloadModel
  user: UserModel
}

/** The state of a product page: the product with its variations, and what the shopper has chosen. */
export class PurchaseModel {
  readonly id: string
  /** `null` when the shop no longer has it. */
  readonly detail = new Loaded<Sold | null>()
  /** The parts of a grouped product. */
  readonly group: GroupChoice
  selectedOptions: SelectedOptions = {}
  /** The shopper tried to buy before everything was chosen. */
  showsMissing = false
  /** Every tapped option, in order. Taps count even before the variations have loaded. */
  private taps: KeptChoice['taps'] = []
  private wantedQuantity = 1
  /** Name of the open group of add-ons; empty when the shopper has closed it. */
  private openedGroup: string | undefined = undefined

  #known: Product | undefined
  #context: Context

  /** `known` is the product as the list had it; the page shows it until the full one has loaded. */
  constructor({ id, known }: { id: string; known?: Product | undefined }, context: Context) {
    this.id = id
    this.#known = known
    this.#context = context
    this.group = new GroupChoice(context)
    Object.assign(this, choiceBefore(id))
    makeAutoObservable<this, 'taps'>(
      this,
      { id: false, detail: false, group: false, selectedOptions: observableRef, taps: observableRef },
      { autoBind: true },
    )
  }

  load(): Promise<void> {
    const { id } = this
    const known = this.#known
    const lang = this.#context.app.langCode
    // Opened by its address alone, the product's type isn't known yet.
    const mayVary = !known?.type || known.isVariable
    return this.detail.load(() => loadProduct(id, { lang, mayVary }).catch(noneIfGone))
  }

  /** What a reload must not lose. */
  get kept(): KeptChoice {
    const { taps, selectedOptions, wantedQuantity } = this
    return { taps, selectedOptions, wantedQuantity }
  }

  get product(): Product | undefined {
    return this.detail.value?.product ?? this.#known
  }

  /** Undefined until they have loaded; empty for a product that has none. */
  get variations(): readonly ProductVariation[] | undefined {
    return this.product?.isVariable ? this.detail.value?.variations : []
  }

  /** The product and its variations: each has a price of its own, and perhaps a sale. */
  get priced(): readonly (Product | ProductVariation)[] {
    const { product, variations = [] } = this
    return product ? [product, ...variations] : []
  }

  /** The attributes that a variation is chosen by: colour, size. */
  get attributes(): readonly ProductAttribute[] {
    return this.product?.isVariable ? this.product.attributes.filter(({ name }) => name) : []
  }

  get choice(): VariationChoice {
    const { product, variations } = this
    if (!product || !variations) return { selection: Object.fromEntries(this.taps) }
    return this.taps.reduce(
      (choice, tap) => chooseOption(choice, tap, variations),
      startChoice(product, variations),
    )
  }

  get variation(): ProductVariation | undefined {
    return this.choice.variation
  }

  /** The picture of what is chosen. Undefined before the variations are known. */
  get chosenPicture(): string | undefined {
    return this.variations && pictureOf(this.choice, this, this.taps.at(-1)?.[0])
  }

  get addons(): readonly AddonsOption[] {
    return this.product ? chosenOptions(this.product, this.selectedOptions) : []
  }

  /** What an extra adds to one piece of what is chosen. */
  costOf(option: AddonsOption): number {
    const { product = Product.empty(this.id), variation } = this
    return option.costFor(priceOf({ product, variation }) ?? 0) * (1 + product.shownTax)
  }

  /** What the shopper has bought of it before. Undefined until the shop has told. */
  get downloads(): readonly Download[] | undefined {
    return this.product?.isDownloadable ? this.#context.download.filesOf(this.id, this.variation?.id) : []
  }

  get offer(): Offer {
    const offer = offerOf(this)
    if (offer === 'parts') return this.group.offer
    const { product, variation, addons } = this
    // Without its plugin the shop takes nothing from the app but numbers.
    const isForWebsite =
      this.#context.app.lacksPlugin && product && !isPlainChoice({ product, variation, addons })
    return offer === 'buy' && isForWebsite ? 'website' : offer
  }

  /** The first attribute or required group of add-ons without a choice. */
  get missing(): ProductAttribute | ProductAddons | undefined {
    const { selection } = this.choice
    const open = this.attributes.find(({ name }) => !selection[name])
    return open ?? (this.product && missingAddons(this.product, this.addons))
  }

  /** The quantities that the cart would accept now. */
  private get quantities(): readonly number[] {
    return allowedQuantities((quantity) => this.#refusal(quantity))
  }

  get leastQuantity(): number {
    return this.quantities[0] ?? 1
  }

  get mostQuantity(): number {
    return this.quantities.at(-1) ?? 1
  }

  get quantity(): number {
    return Math.min(Math.max(this.wantedQuantity, this.leastQuantity), this.mostQuantity)
  }

  /** Why the quantity can't go further, once it stands at its limit. */
  get limitReached(): string | undefined {
    const { quantity, leastQuantity, mostQuantity } = this
    if (quantity === mostQuantity) return this.#refusal(quantity + 1)
    return quantity === leastQuantity && quantity > 1 ? this.#refusal(quantity - 1) : undefined
  }

  /** Price of the chosen quantity, with add-ons. */
  get total(): number {
    if (this.offer === 'parts') return this.group.total
    return shownLineTotal(this.#line(this.quantity))
  }

  optionState(name: string, option: string): OptionState {
    const { variations, choice } = this
    return variations ? optionState(variations, choice.selection, [name, option]) : 'available'
  }

  /** The group of add-ons that is expanded. */
  get openGroup(): string | undefined {
    return this.openedGroup ?? this.product?.addOns[0]?.name
  }

  toggleGroup(name: string): void {
    this.openedGroup = this.openGroup === name ? '' : name
  }

  /** Answers what had to change with it, as "Color: Blue": no red one comes in this size. */
  chooseOption(name: string, option: string): string {
    const before = this.choice.selection
    this.taps = [...this.taps, [name, option]]
    const { selection } = this.choice
    const others = Object.keys(before).filter((other) => other !== name && before[other])
    const changed = others.filter((other) => selection[other] !== before[other])
    return changed.map((other) => `${other}: ${selection[other] ?? S.none}`).join(', ')
  }

  chooseAddons(selected: SelectedOptions): void {
    this.selectedOptions = selected
  }

  changeQuantity(quantity: number): void {
    this.wantedQuantity = quantity
  }

  /** Marks what has still to be chosen. */
  markMissing(): void {
    this.showsMissing = true
    this.openedGroup = this.missing?.name
  }

  /** The arguments for `addProductToCart`. */
  get addition(): Parameters<CartModel['addProductToCart']>[0] {
    const { product, addons, ...line } = this.#line(this.quantity)
    return { ...line, product: new Product({ ...product, addonsOptions: addons }) }
  }

  #refusal(quantity: number): string | undefined {
    return this.#context.cart.getQuantityRefusal(this.#line(quantity))
  }

  #line(quantity: number): CartChoice {
    const { product = Product.empty(this.id), variation, addons, attributes } = this
    const { selection } = this.choice
    const options = Object.fromEntries(attributes.map(({ name }) => [name, selection[name] ?? '']))
    return { product, variation, addons, options, quantity }
  }
}

function noneIfGone(error: unknown): null {
  if (isProductGone(error)) return null
  throw error
}
