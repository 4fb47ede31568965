import DOMPurify from 'dompurify'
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

purify.addHook('afterSanitizeAttributes', (node) => {
  if (node.tagName === 'IFRAME') {
    for (const [name, value] of Object.entries(frameAttributes)) node.setAttribute(name, value)
  }
  // The phone app's own address has a scheme that no other server answers to.
  const source = node.getAttribute('src')
  if (source?.startsWith('//')) node.setAttribute('src', `https:${source}`)
  if (node.tagName === 'IMG') node.setAttribute('loading', 'lazy')
  const link = node.getAttribute('href')
  if (link !== null && !isSafeLink(link)) node.removeAttribute('href')
})

/** The player runs its scripts on its own address, and can neither lead the app away nor open dialogs in it. */
const frameAttributes = {
  sandbox: 'allow-scripts allow-same-origin allow-presentation',
  allow: 'fullscreen; picture-in-picture; encrypted-media',
  referrerpolicy: 'strict-origin-when-cross-origin',
  loading: 'lazy',
}

/** Takes out of foreign HTML whatever runs, asks for input, or styles the rest of the page. */
export function sanitizeHtml(html: string): string {
  return purify.sanitize(html, {
    USE_PROFILES: { html: true },
    ADD_TAGS: ['iframe'],
    ADD_ATTR: ['allowfullscreen'],
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog'],
    FORBID_ATTR: ['style', 'color', 'bgcolor', 'face', 'border', 'id', 'name', 'autoplay', 'srcdoc'],
  })
}

function isVideoFrame(address: string | null): boolean {
  const url = parseUrl(address ?? '', 'https://localhost')
  return (
    url?.protocol === 'https:' &&
    videoFrames.some(([host, path]) => host === url.host && url.pathname.startsWith(path))
  )
}
