/*
 * Two routes serve products of the booking type: one gives the rules for choosing a stay, the
 * other checks a filled-in form and prices it. Both find the product through the same lookup,
 * which treats a product of another type as missing. The price is computed only after the form has
 * passed the checks, since it relies on the duration they have proved.
 */
import type { Hono } from 'hono'
import { Refusal } from '../../../server/http/Refusal.ts'
import { DAY } from '../../../src/common/tools/milliseconds.ts'
import type { BookingProduct } from '../../content/index.ts'
import { cents, priceHtml } from '../money.ts'
import { currentPrice } from '../prices.ts'
import type { Shop } from '../Shop.ts'

/**
 * How many days a unit counts for when a start date is checked. An hour counts as a whole day,
 * because the form's start has no time of day, and months and years are round figures.
 */
const days = { hour: 1, day: 1, month: 30, year: 360 }

/** The bookings extension: the rules of a product, and what a stay costs. */
export function bookingRoutes(app: Hono, shop: Shop): void {
  app.get('/wp-json/wc-bookings/v1/products/:id', (c) => {
    const product = bookingOf(shop, c.req.param('id'))
    if (!product) throw new Refusal(404, 'woocommerce_rest_product_invalid_id', 'Invalid ID.')
    const { booking } = product
    return c.json({
      id: product.id,
      name: product.name,
      duration_type: 'customer',
      duration: booking.duration,
      duration_unit: booking.unit,
      min_duration: booking.minDuration,
      max_duration: booking.maxDuration,
      min_date_unit: booking.earliest.unit,
      min_date_value: booking.earliest.value,
      max_date_unit: booking.latest.unit,
      max_date_value: booking.latest.value,
      cost: String(product.price),
      block_cost: String(product.price),
    })
  })

  app.post('/wp-admin/admin-ajax.php', async (c) => {
    const request = new URLSearchParams(await c.req.text())
    if (request.get('action') !== 'wc_bookings_calculate_costs') return c.text('0', 400)
    // The form arrives as one encoded string inside the encoded body, so it has to be parsed a
    // second time.
    const form = new URLSearchParams(request.get('form') ?? '')
    const product = bookingOf(shop, form.get('add-to-cart'))
    // A problem is answered with the normal status and a result of ERROR, so a client has to look
    // at the result and not at the status.
    const problem = product ? problemOf(product, form) : 'This product can’t be booked.'
    if (problem || !product) {
      return c.json({ result: 'ERROR', html: `<span class="booking-error">${problem}</span>` })
    }
    const units = Number(form.get('wc_bookings_field_duration'))
    // The base cost is added once, however long the stay: a price of 20 for 3 units with a base
    // cost of 15 makes 75.
    const cost = cents(currentPrice(product)) * units + cents(product.booking.baseCost)
    const price = priceHtml(cost, shop.catalogue.shop.currency)
    return c.json({ result: 'SUCCESS', html: `Booking cost: <strong>${price}</strong>` })
  })
}

function bookingOf(shop: Shop, id: string | null): BookingProduct | undefined {
  // A missing id becomes 0 and text that isn't a number becomes NaN.
  const product = shop.products.get(Number(id))
  return product?.type === 'booking' ? product : undefined
}

function problemOf({ booking }: BookingProduct, form: URLSearchParams): string | undefined {
  // A missing or empty field would turn into 0, which passes for a number, so it's made NaN for
  // the checks below to catch. A typed "0" stays 0.
  const field = (name: string) => Number(form.get(`wc_bookings_field_${name}`) || Number.NaN)
  const duration = field('duration')
  if (!Number.isInteger(duration)) return 'Duration is required - please enter a duration greater than zero'
  if (duration < booking.minDuration) return `The minimum duration is ${booking.minDuration}`
  if (duration > booking.maxDuration) return `The maximum duration is ${booking.maxDuration}`
  // Months count from 0 in a Date, hence the subtraction. One NaN among the parts makes the whole
  // date invalid, which the next check catches.
  const start = new Date(field('start_date_year'), field('start_date_month') - 1, field('start_date_day'))
  if (Number.isNaN(start.getTime())) return 'Date is required - please choose one above'
  // The start is midnight in the server's time zone, so at 15:00 today's date is 0.625 days
  // behind. With an earliest value of 0 the bound is -1, and today can still be booked.
  const ahead = (start.getTime() - Date.now()) / DAY
  const { earliest, latest } = booking
  // A day is counted from its first minute to its last.
  const early = ahead < earliest.value * days[earliest.unit] - 1
  // A latest value of 1 month allows 30 days and one more, so a start 30.5 days ahead passes and
  // one 31.5 days ahead doesn't.
  const late = ahead > latest.value * days[latest.unit] + 1
  return early || late ? 'Sorry, the selected block is not available' : undefined
}
