import { text } from './read'

/** The usual ones. All others the browser knows. */
const named: Readonly<Record<string, string>> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: '\u00a0',
}

/**
 * Texts of the shop arrive with character references ("Gifts &amp; More"); this makes them plain text.
 * The result is text only: never put it into a page as HTML.
 */
export function decodeText(text: string): string {
  if (!text.includes('&')) return text
  return text.replace(/&(?:#(\d{1,7})|#x([\da-f]{1,6})|([a-z\d]+));/gi, (whole, decimal, hex, name) => {
    if (name) return named[name] ?? decodeByBrowser(whole)
    const code = decimal ? Number(decimal) : Number.parseInt(hex, 16)
    return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : whole
  })
}

/** A field of outside data that holds such a text. WordPress keeps even people's names so: "Tom &amp; Ann". */
export function decodedText(value: unknown): string | undefined {
  const read = text(value)
  return read && decodeText(read)
}

/** A text field reads references and no tags: nothing of the text can run. */
function decodeByBrowser(reference: string): string {
  const field = document.createElement('textarea')
  field.innerHTML = reference
  return field.value
}

/** What there is to read in a piece of HTML, in one line. Names hold some, too: "Tea<sup>®</sup>". */
export function plainText(html: string): string {
  // A tag ends before the next one begins: else each of a thousand open ones would be read to the end of the text.
  const words = html.replace(/<(br|\/p|\/li|\/div)\b[^<>]*>/gi, ' ').replace(/<[/!a-z][^<>]*>/gi, '')
  return decodeText(words).replace(/\s+/g, ' ').trim()
}
