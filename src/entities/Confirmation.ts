import type { Download } from './Download'

/** What shoppers need of the website's page that confirms an order. The app closes it. */
export interface Confirmation {
  /** HTML: where the money for a bank transfer goes. */
  readonly bankDetails: string | undefined
  /** The files that are paid for. Guests find them nowhere else but in an e-mail. */
  readonly files: readonly Pick<Download, 'name' | 'url'>[]
}

export function readConfirmation(html: string): Confirmation {
  const page = new DOMParser().parseFromString(html, 'text/html')
  const links = [...page.querySelectorAll<HTMLAnchorElement>('a[href*="download_file="]')]
  return {
    bankDetails: readBankDetails(page),
    files: links.map(({ href, textContent }) => ({ url: href, name: textContent.trim() })),
  }
}

function readBankDetails(page: Document): string | undefined {
  const account = page.querySelector('.woocommerce-bacs-bank-details')
  if (!account) return undefined
  // What the shop has to say about it stands right before.
  const parts: Element[] = [account]
  for (let at = account.previousElementSibling; at?.tagName === 'P'; at = at.previousElementSibling)
    parts.unshift(at)
  return parts.map(({ outerHTML }) => outerHTML).join('')
}
