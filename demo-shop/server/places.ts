/*
 * Holds a small fixed map of the world, parsed once from a text table when the module loads.
 * Lookups then work on the resulting spots: one writes a spot's address, the other sorts them by
 * distance.
 */
import type { Position } from '../../src/common/readPosition.ts'
import { distanceBetween } from '../../src/common/tools/distance.ts'

export interface Spot extends Position {
  id: string
  name: string
  number: string
  street: string
  city: string
  state: [code: string, name: string]
  country: [code: string, name: string]
  postcode: string
}

/**
 * Each row has nine cells, split at the bars. A place without a state keeps a single space there,
 * which codeAndName needs.
 */
const rows = `
Harbour Market|12|Quayside Walk|Dubai|DU Dubai|AE United Arab Emirates|00000|25.2697|55.2963
Creekside Park|4|Creekside Lane|Dubai|DU Dubai|AE United Arab Emirates|00000|25.2637|55.3044
Palm Street Library|88|Palm Street|Dubai|DU Dubai|AE United Arab Emirates|00000|25.2048|55.2708
Marina Gardens|7|Marina Promenade|Dubai|DU Dubai|AE United Arab Emirates|00000|25.0805|55.1403
Foundry Yard|27|Foundry Yard|Sharjah|SH Sharjah|AE United Arab Emirates|00000|25.3374|55.4121
Corniche Beach|1|Corniche Road|Abu Dhabi|AZ Abu Dhabi|AE United Arab Emirates|00000|24.4764|54.3438
Ben Thanh Market|1|Le Loi|Ho Chi Minh City|SG Ho Chi Minh City|VN Vietnam|700000|10.7725|106.6980
River Station|10|Ton Duc Thang|Ho Chi Minh City|SG Ho Chi Minh City|VN Vietnam|700000|10.7747|106.7067
Lake of the Sword|2|Dinh Tien Hoang|Ha Noi|HN Ha Noi|VN Vietnam|100000|21.0287|105.8524
Dragon Bridge|5|Nguyen Van Linh|Da Nang|DN Da Nang|VN Vietnam|550000|16.0611|108.2278
Riverside Mills|3|Mill Lane|London| |GB United Kingdom|SE1 9AA|51.5055|-0.0977
Canal House|21|Canal Street|New York|NY New York|US United States|10013|40.7193|-74.0019
Mission Bakery|600|Valencia Street|San Francisco|CA California|US United States|94110|37.7633|-122.4217
Old Mint|2|Museum Island|Berlin|DE-BE Berlin|DE Germany|10178|52.5169|13.4019
Garden Theatre|14|Rue des Lilas|Paris| |FR France|75019|48.8790|2.3920
North Gate|9|Jalan Ampang|Kuala Lumpur|KUL Kuala Lumpur|MY Malaysia|50450|3.1579|101.7116
`

/** What the stand-in's map knows of the world. */
export const spots: Spot[] = rows
  .trim()
  .split('\n')
  .map((row, index) => {
    // The names follow the order of the cells, so a new column has to be added in both places.
    const [
      name = '',
      number = '',
      street = '',
      city = '',
      state = '',
      country = '',
      postcode = '',
      lat,
      lng,
    ] = row.split('|')
    // Ids come from the row's position, starting at place-1. A row inserted in the middle shifts
    // the ids of those after it.
    return {
      id: `place-${index + 1}`,
      name,
      number,
      street,
      city,
      state: codeAndName(state),
      country: codeAndName(country),
      postcode,
      lat: Number(lat),
      lng: Number(lng),
    }
  })

export function addressOf({ name, number, street, city, country }: Spot): string {
  return `${name}, ${number} ${street}, ${city}, ${country[1]}`
}

/**
 * Returns all spots, not just the closest, and leaves the shared list in its own order.
 */
export function nearestTo(place: Position): Spot[] {
  return spots.toSorted((one, other) => distanceBetween(one, place) - distanceBetween(other, place))
}

/**
 * Splits at the first space only, so 'AE United Arab Emirates' gives 'AE' and 'United Arab
 * Emirates', and a lone space gives two empty strings. A space is required: without one the cut
 * would fall before the last letter.
 */
function codeAndName(written: string): [string, string] {
  const space = written.indexOf(' ')
  return [written.slice(0, space), written.slice(space + 1)]
}
