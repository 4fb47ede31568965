/*
 * Serves what lies under the uploads address: a stored photo if there is one, else a drawn
 * picture, else a file, else a 404. Only files go through `sendFile`, which can answer with a
 * range of bytes.
 */
import type { Context, Hono } from 'hono'
import { Refusal } from '../../../server/http/Refusal.ts'
import type { UploadedFile } from '../../content/files.ts'
import { drawPicture, uploadedFile } from '../../content/index.ts'
import { originalOf } from '../replies/picture.ts'
import type { Shop } from '../Shop.ts'

/** Pictures, films and the files that can be bought. */
export function uploadRoutes(app: Hono, shop: Shop): void {
  // What was paid for has addresses of its own.
  app.get('/wp-content/uploads/woocommerce_uploads/*', () => {
    // Has to be registered before the wider pattern below, which matches these paths too: Hono
    // runs handlers in the order they were added.
    throw new Refusal(403, 'forbidden', 'Sorry, you are not allowed to access this file.')
  })

  app.get('/wp-content/uploads/*', (c) => {
    const path = originalOf(c.req.path)
    const folder = path.split('/').at(-2) ?? ''
    // Photos are kept by folder name. A path that `originalOf` has changed asks for a variant, so
    // the `-small` photo is tried before the full one.
    const photo = shop.photos.get(path === c.req.path ? folder : `${folder}-small`) ?? shop.photos.get(folder)
    if (photo) return c.body(photo, 200, { 'Content-Type': 'image/webp' })
    const picture = drawPicture(path)
    const file = picture ? undefined : uploadedFile(c.req.path)
    if (file) return sendFile(c, file)
    if (!picture) throw new Refusal(404, 'rest_no_route', 'There is no such file.')
    return c.body(picture, 200, {
      'Content-Type': 'image/svg+xml',
      'Cache-Control': 'public, max-age=31536000, immutable',
    })
  })
}

/** Whole, or the part that was asked for: players jump about in a film. */
function sendFile(c: Context, { type, body }: UploadedFile): Response {
  const headers = { 'Content-Type': type, 'Accept-Ranges': 'bytes' }
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(c.req.header('Range') ?? '') ?? []
  const start = Number(from ?? 0)
  if (from === undefined || start >= body.length) return c.body(body, 200, headers)
  // Of 1000 bytes, `bytes=900-` and `bytes=900-5000` both end at 999. The end is inclusive, hence
  // the `end + 1` below.
  const end = Math.min(to ? Number(to) : Infinity, body.length - 1)
  return c.body(body.slice(start, end + 1), 206, {
    ...headers,
    'Content-Range': `bytes ${start}-${end}/${body.length}`,
  })
}
