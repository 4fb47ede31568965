interface VendorSettings {
  /** The registration offers to sign up as a vendor. */
  VendorRegister: boolean
  /** One shipping method for the whole cart instead of one a vendor. */
  DisableVendorShipping: boolean
  ShowAllVendorMarkers: boolean
  /** Page of the vendor's administration, under the shop's address, by platform. */
  dokan: string
  wcfm: string
}

export const vendorSettings: Readonly<VendorSettings> = {
  VendorRegister: false,
  DisableVendorShipping: false,
  ShowAllVendorMarkers: true,
  dokan: 'my-account?vendor_admin=true',
  wcfm: 'store-manager?vendor_admin=true',
}

/** Shown for a store without a banner or a picture. */
export const kDefaultStoreImage = 'assets/images/store.svg'
