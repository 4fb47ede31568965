/*
 * Holds the shop's fixed text pages as a plain array in which each entry joins an id, a slug, a
 * title, a date and a body of ready HTML. The array is built once, when the module is first
 * imported, and inDays turns each day offset into the date at that moment. Nothing here computes
 * prices, periods or contact details from other data, so they are simply words in the markup and
 * are changed by hand.
 */
import { inDays } from './days.ts'
import type { Page } from './types.ts'

/**
 * Ids and slugs are each unique within the list, and a new page needs its own of both. The bodies
 * are template literals without placeholders, so a backtick or a dollar sign before a brace in new
 * text has to be escaped. Phone numbers and mail addresses stand twice, once in the link and once
 * as visible text, and both must change together. The offsets are negative: -400 for the oldest
 * two pages, -200 for the newest two.
 */
export const pages: Page[] = [
  {
    id: 25501,
    slug: 'about-us',
    title: 'About us',
    date: inDays(-400),
    content: `<p>Lantern Quay is a shop by the water. We sell things that we use ourselves, from people whom we can call by name.</p>
<h2>What we believe</h2><ul><li>One good thing is better than three cheap ones.</li><li>What can be opened can be mended.</li><li>A description should be worth reading.</li></ul>
<h2>Who we are</h2><p>Eleven people, five workshops and a dog called Admiral. Amal looks after the books, Jonas tests the tents and Ines paints the window every Monday.</p>
<p>Come by: the coffee is free, and the good chair is by the window.</p>`,
  },
  {
    id: 25502,
    slug: 'contact',
    title: 'Contact',
    date: inDays(-400),
    content: `<p>The fastest way is the telephone. A human being picks up.</p>
<p><strong>Phone:</strong> <a href="tel:+97145550100">+971 4 555 0100</a><br><strong>E-mail:</strong> <a href="mailto:hello@shop.example">hello@shop.example</a><br><strong>Shop:</strong> 12 Quayside Walk, Dubai</p>
<p>Monday to Saturday from nine to seven. On Sundays only Admiral is here, and he can't write yet.</p>`,
  },
  {
    id: 25503,
    slug: 'shipping-and-returns',
    title: 'Shipping and returns',
    date: inDays(-380),
    content: `<h2>Shipping</h2><table><thead><tr><th>Where</th><th>How long</th><th>Price</th></tr></thead><tbody><tr><td>United Arab Emirates</td><td>1 to 2 days</td><td>15 AED, free from 300 AED</td></tr><tr><td>Asia and the Gulf</td><td>3 to 6 days</td><td>from 30 AED</td></tr><tr><td>Everywhere else</td><td>5 to 12 days</td><td>from 60 AED</td></tr></tbody></table>
<p>Each of our makers packs their own parcel, so a large order may ring twice.</p>
<h2>Returns</h2><p>You have sixty days. Plants, food and engraved things are yours for good. We pay the way back within the country.</p>
<h2>Repairs</h2><p>Ask first, throw away later. Most of what we sell can be mended, and often for nothing.</p>`,
  },
  {
    id: 25569,
    slug: 'privacy',
    title: 'Privacy',
    date: inDays(-200),
    content: `<p>We know what you ordered, where it went and how to reach you about it. That is enough to run a shop, so we stop there.</p>
<h2>What we keep</h2><ul><li>Your name, address and e-mail, as long as you have an account</li><li>Your orders, for as long as the law wants us to</li><li>What you wrote to us, because we like to reread it</li></ul>
<h2>What we don’t do</h2><p>We sell no data, follow you to no other site and guess nothing about your life from a teapot.</p>
<h2>Your rights</h2><p>Write to <a href="mailto:privacy@shop.example">privacy@shop.example</a>, and we show, correct or delete what we have. It takes us about a day.</p>`,
  },
  {
    id: 25570,
    slug: 'terms',
    title: 'Terms of sale',
    date: inDays(-200),
    content: `<p>You order, we confirm, you pay, we send. If we got a price badly wrong, we tell you before we charge you, and you decide.</p><p>The things are yours when they are paid for. Until the parcel is in your hands, it is our risk and not yours.</p><p>If we disagree, we talk. If that doesn't help, the courts of Dubai do.</p>`,
  },
]
