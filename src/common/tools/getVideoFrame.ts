import { parseUrl } from './parseUrl'

/** The page that plays a video of YouTube, Vimeo or Facebook, for a frame. None for a film that has an address of its own. */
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
      if (!id || !/^[\w-]+$/.test(id)) return undefined
      const list = id === 'videoseries' ? searchParams.get('list') : null
      return `https://www.youtube-nocookie.com/embed/${id}${list ? `?list=${encodeURIComponent(list)}` : ''}`
    }
    case 'vimeo.com': {
      const at = parts.findIndex((part) => /^\d+$/.test(part))
      // A video that isn't listed plays only with its key.
      const key = searchParams.get('h') ?? /^[\da-f]+$/.exec(parts[at + 1] ?? '')?.[0]
      return at < 0
        ? undefined
        : `https://player.vimeo.com/video/${parts[at]}${key ? `?h=${encodeURIComponent(key)}` : ''}`
    }
    case 'facebook.com': {
      const id = searchParams.get('video_id')
      return id && /^\d+$/.test(id) ? `https://www.facebook.com/video/embed?video_id=${id}` : undefined
    }
    default:
      return undefined
  }
}
