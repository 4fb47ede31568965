import { pause } from '@/common/tools/pause'
import { ShopError } from './ShopError'

/** The answer, if it comes within this time (milliseconds). After that it counts as lost. */
export function within<Answer>(time: number, answer: Promise<Answer>): Promise<Answer> {
  const timeout = pause(time).then(() => Promise.reject(new ShopError('offline')))
  return Promise.race([answer, timeout])
}
