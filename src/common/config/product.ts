export const productDetailLayouts = ['simpleType', 'halfSizeImageType', 'fullSizeImageType'] as const
type ProductDetailLayout = (typeof productDetailLayouts)[number]

interface ProductDetailSettings {
  /** The least height of the picture area, as a part of the screen's. Tall pictures take more. */
  height: number
  /** Keep clear of the status bar. */
  safeArea: boolean
  showBrand: boolean
  /** Thumbnails show from this number of pictures on. */
  showThumbnailAtLeast: number
  layout: ProductDetailLayout
  /** Edge of the swatches of a picture attribute, in px. */
  attributeImagesSize: number
  showSku: boolean
  /** Absent counts as true. */
  showStockQuantity?: boolean
  showProductCategories: boolean
  showProductTags: boolean
  /** Show only the options that form a variation with the other chosen ones. */
  hideInvalidAttributes: boolean
}

export const productDetailSettings: Readonly<ProductDetailSettings> = {
  height: 0.4,
  safeArea: true,
  showBrand: true,
  showThumbnailAtLeast: 1,
  layout: 'simpleType',
  attributeImagesSize: 50,
  showSku: true,
  showStockQuantity: true,
  showProductCategories: true,
  showProductTags: true,
  hideInvalidAttributes: false,
}

interface CartLimits {
  minAllowTotalCartValue: number
  /** The most of one product that the cart takes, whatever the choices. */
  maxAllowQuantity: number
}

export const cartLimits: Readonly<CartLimits> = { minAllowTotalCartValue: 0, maxAllowQuantity: 10 }

interface SaleCountdownSettings {
  ShowCountDown: boolean
  /** Of the sale progress bar. */
  Color: string
}

export const saleCountdownSettings: Readonly<SaleCountdownSettings> = {
  ShowCountDown: true,
  Color: '#C7222B',
}

export type VariantLayout = 'color' | 'box' | 'option' | 'image'

/** How an attribute is chosen, by its slug; one that isn't here gets "box". */
export const variantLayoutTable: Readonly<Record<string, VariantLayout>> = {
  color: 'color',
  size: 'box',
  height: 'option',
  'color-image': 'image',
}

/** Labels of attributes by language. */
export const variantLabelSettings: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  en: { color: 'Color', size: 'Size', height: 'Height', 'color-image': 'Color' },
  ar: { color: 'اللون', size: 'بحجم', height: 'ارتفاع', 'color-image': 'اللون' },
  vi: { color: 'Màu', size: 'Kích thước', height: 'Chiều Cao', 'color-image': 'Màu' },
}

export type ProductListLayout = 'list' | 'columns' | 'card' | 'horizontal' | 'listTile'

/** What the layout menu of a product list offers. */
export const productListLayouts: readonly { layout: ProductListLayout; image: string }[] = [
  { layout: 'list', image: 'assets/icons/tabs/icon-list.png' },
  { layout: 'columns', image: 'assets/icons/tabs/icon-columns.png' },
  { layout: 'card', image: 'assets/icons/tabs/icon-card.png' },
  { layout: 'horizontal', image: 'assets/icons/tabs/icon-horizon.png' },
  { layout: 'listTile', image: 'assets/icons/tabs/icon-lists.png' },
]

/** Pictures of categories by id, for the shop whose categories bring none. */
export const categoryImageTable: Readonly<Record<string, string>> = {}
