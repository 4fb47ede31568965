import DOMPurify from 'dompurify'
import { serverSettings } from '@/common/config'
import { isSafeLink } from '@/common/tools/openLink'
import { parseUrl } from '@/common/tools/parseUrl'

/** The players whose frames may show, each by host and the start of its path. */
const videoFrames = [
  ['www.youtube.com', '/embed/'],
  ['www.youtube-nocookie.com', '/embed/'],
  ['player.vimeo.com', '/video/'],
  ['www.facebook.com', '/video/embed'],
  ['www.facebook.com', '/plugins/video.php'],
] as const

const purify = DOMPurify(window)

purify.addHook('uponSanitizeElement', (node, { tagName }) => {
  if (tagName === 'iframe' && node instanceof Element && !isVideoFrame(node.getAttribute('src')))
    node.remove()
  // Editors leave empty paragraphs behind, for room that our type makes itself.
  if (tagName === 'p' && node instanceof Element && !node.firstElementChild && !node.textContent.trim())
    node.remove()
})

/**
 * How the shop's editor marks what it aligns, its buttons and its signs in the text. Any other class could be one of the
 * app's own, and lay a text over the whole screen.
 */
const knownClass = /^((has-text-)?align-?(center|right)|wp-block-button__link|emoji|wp-smiley)$/

/** A picture of so many pixels is a sign in a line of text. */
const LARGEST_SIGN = 40

purify.addHook('uponSanitizeAttribute', (_, attribute) => {
  if (attribute.attrName !== 'class') return
  attribute.attrValue = attribute.attrValue
    .split(/\s+/)
    .filter((name) => knownClass.test(name))
    .join(' ')
  attribute.keepAttr = attribute.attrValue !== ''
})

purify.addHook('afterSanitizeAttributes', (node) => {
  if (node.tagName === 'IFRAME') {
    for (const [name, value] of Object.entries(frameAttributes)) node.setAttribute(name, value)
  }
  for (const name of ['src', 'href']) {
    const address = node.getAttribute(name)
    if (address?.startsWith('/')) node.setAttribute(name, onShopSite(address))
  }
  if (node.tagName === 'IMG') {
    node.setAttribute('loading', 'lazy')
    if (Number(node.getAttribute('width') ?? Infinity) <= LARGEST_SIGN) node.classList.add('emoji')
  }
  // They scroll sideways where they are too wide, and Safari lets the keyboard only scroll what can have the focus.
  if (node.tagName === 'TABLE' || node.tagName === 'PRE') node.setAttribute('tabindex', '0')
  const link = node.getAttribute('href')
  if (link !== null && !link.startsWith('#') && !isSafeLink(link)) node.removeAttribute('href')
})

/** An address without a host is one of the shop's website, and not of the app, which may stand elsewhere. */
function onShopSite(address: string): string {
  return address.startsWith('//') ? `https:${address}` : (parseUrl(address, serverSettings.url)?.href ?? '')
}

/** The player runs its scripts on its own address, and can neither lead the app away nor open dialogs in it. */
const frameAttributes = {
  sandbox: 'allow-scripts allow-same-origin allow-presentation',
  allow: 'fullscreen; picture-in-picture; encrypted-media',
  referrerpolicy: 'strict-origin-when-cross-origin',
  loading: 'lazy',
}

/** Takes out of foreign HTML whatever runs, asks for input, or styles the rest of the page. */
export function sanitizeHtml(html: string): string {
  return purify.sanitize(withFilms(html), {
    USE_PROFILES: { html: true },
    ADD_TAGS: ['iframe'],
    ADD_ATTR: ['allowfullscreen'],
    // The app finds its own parts by such names. Those of headings, which a table of contents leads to, get a prefix.
    ALLOW_DATA_ATTR: false,
    SANITIZE_NAMED_PROPS: true,
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog'],
    FORBID_ATTR: ['style', 'color', 'bgcolor', 'face', 'border', 'name', 'autoplay', 'srcdoc', 'popover'],
  })
}

function isVideoFrame(address: string | null): boolean {
  const url = parseUrl(address ?? '', 'https://localhost')
  return (
    url?.protocol === 'https:' &&
    videoFrames.some(([host, path]) => host === url.host && url.pathname.startsWith(path))
  )
}

/** WordPress makes a film of an address that stands alone in its line, but not in what WooCommerce sends of products. */
function withFilms(html: string): string {
  const alone =
    /(^|<p\b[^<>]*>|<br ?\/?>)\s*https:\/\/(?:(?:www\.|m\.)?youtube\.com\/watch\?v=|youtu\.be\/)([\w-]+)[^\s<]*\s*(?=<br|<\/p>|$)/g
  return html.replace(alone, '$1<iframe src="https://www.youtube.com/embed/$2"></iframe>')
}
