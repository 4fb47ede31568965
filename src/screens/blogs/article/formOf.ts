import { pictureRatio } from '@/common/tools/pictureSizes'
import type { ArticleProps } from './Article'

/** Height over width of a post's picture. If it is only known once the picture is there, the words would move: then a usual one. */
export function formOf({ imageFeature }: ArticleProps['post']): number {
  return pictureRatio(imageFeature) ?? 0.6
}
