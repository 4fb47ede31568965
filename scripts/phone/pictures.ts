import { join } from 'node:path'
import sharp from 'sharp'
import { letterIcon } from '../build/splash.ts'

type Env = Readonly<Record<string, string>>

/** The shop's icon as a square without transparent parts, which phones cut into their own shape. */
export async function drawIcon(env: Env, size: number) {
  const icon = await open(
    env['VITE_ICON'] ? join('public', env['VITE_ICON']) : Buffer.from(letterIcon(env)),
    size,
  )
  return icon.resize(size, size, { fit: 'contain', background: '#fff' }).flatten({ background: '#fff' })
}

/** What shows while the app starts, as wide as in its page. */
export async function drawSplash(env: Env, width: number) {
  return env['VITE_SPLASH']
    ? (await open(join('public', env['VITE_SPLASH']), width)).resize(width)
    : drawIcon(env, width)
}

/** A drawing, unlike a photo, is read as large as it is needed. */
async function open(picture: string | Buffer, width: number) {
  const { width: own } = await sharp(picture).metadata()
  return sharp(picture, { density: Math.max(72, (72 * width) / own) })
}
