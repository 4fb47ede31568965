/*
 * Lists what the outbox holds as cards, the last entry first. The order is reversed on a copy, so
 * the outbox itself stays as it was.
 */
import type { Sent } from '../cloud/Outbox.ts'
import { escapeHtml } from '../html.ts'
import type { Shop } from '../Shop.ts'
import { sitePage } from './sitePage.ts'

/** Where a person reads the codes and mails that the demo shop can't really send. */
export function sentPage(shop: Shop): string {
  const cards = shop.cloud.outbox.sent.toReversed().map(card)
  return sitePage(
    shop,
    'Sent',
    `<h1>Sent to phones and mailboxes</h1>${cards.join('') || '<p>Nothing yet.</p>'}`,
  )
}

function card(sent: Sent): string {
  const words = escapeHtml(sent.text)
  // Only a mail carries a link, so the kind is checked before it is read.
  const text = sent.kind === 'mail' ? `<a href="${escapeHtml(sent.link)}">${words}</a>` : words
  const title = sent.kind === 'push' ? `<b>${escapeHtml(sent.title)}</b><br>` : ''
  const to = sent.kind === 'push' ? 'Push message' : escapeHtml(sent.to)
  return `<div class="card"><small>${to}</small><p>${title}${text}</p></div>`
}
