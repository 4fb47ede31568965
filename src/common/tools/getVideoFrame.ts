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
      const list = id === 'playlist' || id === 'videoseries' ? searchParams.get('list') : null
      if (list) return `https://www.youtube-nocookie.com/embed/videoseries?list=${encodeURIComponent(list)}`
      return id && /^[\w-]+$/.test(id) ? `https://www.youtube-nocookie.com/embed/${id}` : undefined
    }
    case 'vimeo.com': {
      // A video that isn't listed plays only with its key.
      const [, id, key = searchParams.get('h')] = /\/(\d+)(?:\/([\da-f]+))?(?:\/|$)/.exec(pathname) ?? []
      return id && `https://player.vimeo.com/video/${id}${key ? `?h=${encodeURIComponent(key)}` : ''}`
    }
    case 'facebook.com': {
      const id = searchParams.get('video_id')
      return id && /^\d+$/.test(id) ? `https://www.facebook.com/video/embed?video_id=${id}` : undefined
    }
    default:
      return undefined
  }
}
