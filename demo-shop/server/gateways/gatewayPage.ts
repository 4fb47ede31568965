import { escapeHtml } from '../html.ts'
import { style } from '../pages/style.ts'

interface Choice {
  label: string
  value: string
}

/** The page of a bank or a wallet, which asks one question. */
export function gatewayPage(name: string, title: string, text: string, choices: readonly Choice[]): string {
  const [first, ...others] = choices.map(
    ({ label, value }, index) =>
      `<button${index === 0 ? ' class="first"' : ''} name="do" value="${value}">${escapeHtml(label)}</button>`,
  )
  return `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(name)}</title>
<style>${style}</style>
<main>
<p><b>${escapeHtml(name)}</b></p>
<h1>${escapeHtml(title)}</h1>
<p>${escapeHtml(text)}</p>
<form method="post">${first ?? ''}${others.length > 1 ? `<div class="two">${others.join('')}</div>` : others.join('')}</form>
</main>
</html>`
}

/** An address with more in its query. */
export function withAnswer(address: string, answer: Record<string, string>): string {
  const url = new URL(address)
  for (const [key, value] of Object.entries(answer)) url.searchParams.set(key, value)
  return url.href
}

const currencies = new Set(Intl.supportedValuesOf('currency'))

export function isCurrency(code: unknown): code is string {
  return typeof code === 'string' && currencies.has(code)
}

/** Remembers what the shop still has of a payment after it has paid some of it back. */
export function keepLeft(charges: Map<string, number>, id: string, left: number): void {
  if (left > 0) charges.set(id, left)
  else charges.delete(id)
}
