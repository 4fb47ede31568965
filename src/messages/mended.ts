/**
 * Texts laid over the catalogues, which stay as their translators gave them: labels that came without a
 * text, and texts that say something else than their key.
 */
export const mended: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  ar: { Qty: 'الكمية', location: 'الموقع' },
  de: { Qty: 'Menge', location: 'Standort', createProduct: 'Produkt anlegen' },
  es: {
    Qty: 'Cant.',
    location: 'Ubicación',
    // Said that it was the shipping address.
    billingAddress: 'Dirección de facturación',
  },
  fr: {
    Qty: 'Qté',
    location: 'Lieu',
    // Ends the sentence that `youCanOnlyPurchase` begins, which stayed half in English.
    forThisProduct: 'pour ce produit',
  },
  he: {
    Qty: 'כמות',
    location: 'מיקום',
    // Began in English, and so ran from left to right.
    noBlog: 'מצטערים, נראה שהבלוג כבר לא קיים',
    noPost: 'מצטערים, נראה כי דף זה כבר אינו קיים!',
  },
  hi: { Qty: 'मात्रा', location: 'स्थान' },
  hu: {
    Qty: 'Menny.',
    location: 'Hely',
    byTag: 'Címke szerint',
    createProduct: 'Termék létrehozása',
    // Read one after the other, with the number in stock between them.
    currentlyWeOnlyHave: 'Jelenleg csak',
    ofThisProduct: 'darab van ebből a termékből',
  },
  id: {
    Qty: 'Jml',
    location: 'Lokasi',
    byTag: 'Berdasarkan tag',
    createProduct: 'Buat produk',
    // Ends a sentence in English that begins in Indonesian.
    forThisProduct: 'buah produk ini',
  },
  it: {
    Qty: 'Qtà',
    location: 'Posizione',
    byTag: 'Per tag',
    createProduct: 'Crea prodotto',
    canNotLaunch: 'Impossibile aprire il collegamento',
    // Named Italian a second time.
    indonesian: 'Indonesiano',
    // Led new customers to a sign-in.
    signup: 'Registrati',
    // Ends the sentence that `youCanOnlyPurchase` begins, which stayed half in English.
    forThisProduct: 'per questo prodotto',
    // Said that something is missing, not what.
    cityIsRequired: "E' richiesta la città",
    countryIsRequired: "E' richiesto il Paese",
    emailIsRequired: "E' richiesta l'email",
    firstNameIsRequired: "E' richiesto il nome",
    lastNameIsRequired: "E' richiesto il cognome",
    phoneIsRequired: "E' richiesto il numero di telefono",
    stateIsRequired: "E' richiesta la provincia",
    streetIsRequired: "E' richiesta la via",
    zipCodeIsRequired: "E' richiesto il codice postale",
  },
  ja: { Qty: '数量', location: '場所', byTag: 'タグ別', createProduct: '商品を作成' },
  ko: { Qty: '수량', location: '위치' },
  ku: {
    // Said to sign out.
    login: 'چوونەژوورەوە',
    // What the phone itself has no Kurdish word for.
    back: 'دواوە',
  },
  nl: { Qty: 'Aantal', location: 'Locatie' },
  pt: {
    Qty: 'Qtd.',
    location: 'Localização',
    byTag: 'Por tag',
    createProduct: 'Criar produto',
    // Said that it was the shipping address.
    billingAddress: 'Endereço de cobrança',
    // Named Portuguese a second time.
    spanish: 'Espanhol',
    // Ends the sentence that `youCanOnlyPurchase` begins, which stayed half in English.
    forThisProduct: 'para este produto',
  },
  ro: {
    Qty: 'Cant.',
    location: 'Locație',
    byTag: 'După etichetă',
    createProduct: 'Creează produs',
    // Ended a Romanian sentence in English.
    forThisProduct: 'din acest produs',
  },
  ru: { Qty: 'Кол-во', location: 'Местоположение', byTag: 'По тегам' },
  th: { Qty: 'จำนวน', location: 'ที่ตั้ง' },
  tr: {
    Qty: 'Adet',
    location: 'Konum',
    byTag: 'Etikete göre',
    createProduct: 'Ürün oluştur',
    // Each named the field of the other.
    cityIsRequired: 'ilçe alanı zorunludur',
    stateIsRequired: 'il alanı zorunludur',
    // Ended a Turkish sentence in English.
    forThisProduct: 'adet alabilirsiniz',
  },
  vi: {
    Qty: 'SL',
    location: 'Vị trí',
    byTag: 'Theo thẻ',
    // Said of a placed order that it was not placed.
    orderNo: 'Đơn hàng',
    // The button that orders asked where the order is.
    placeMyOrder: 'Đặt hàng',
    // Ends the sentence that `youCanOnlyPurchase` begins, which stayed half in English.
    forThisProduct: 'sản phẩm này',
  },
  zh: { Qty: '数量', location: '位置', byTag: '按标签', createProduct: '创建商品' },
}
