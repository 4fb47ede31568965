import { parseUrl } from './parseUrl'

/** The page that plays a video of YouTube or Vimeo, for a frame. None for a film that has an address of its own. */
export function getVideoFrame(address: string): string | undefined {
  const url = parseUrl(address)
  if (!url) return undefined
  const { hostname, pathname, searchParams } = url
  const parts = pathname.split('/')
  switch (hostname.replace(/^(www|m|player)\./, '')) {
    case 'youtube.com':
    case 'youtube-nocookie.com':
    case 'youtu.be': {
      const id = searchParams.get('v') ?? parts.at(-1)
      return id && /^[\w-]+$/.test(id) ? `https://www.youtube-nocookie.com/embed/${id}` : undefined
    }
    case 'vimeo.com': {
      const id = parts.find((part) => /^\d+$/.test(part))
      return id && `https://player.vimeo.com/video/${id}`
    }
    default:
      return undefined
  }
}
