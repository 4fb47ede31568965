import { showFailure } from '../useRequest'

export interface GalleryOptions {
  /** What the pictures show. */
  name: string
  openIndex?: number
  /** Hears which of them showed last. */
  onEnd?: (index: number) => void
}

/** Shows pictures one by one over the whole screen, to zoom in. */
export async function showImageGallery(
  pictureUrls: readonly string[],
  options: GalleryOptions,
): Promise<void> {
  try {
    const { openImageGallery } = await import('./ImageGallery')
    openImageGallery(pictureUrls, options)
  } catch (error) {
    showFailure(error)
  }
}
