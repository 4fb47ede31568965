/** Shows pictures one by one over the whole screen, to zoom in. `onEnd` hears which of them showed last. */
export async function showImageGallery(
  pictureUrls: readonly string[],
  openIndex = 0,
  onEnd?: (index: number) => void,
): Promise<void> {
  const { openImageGallery } = await import('./ImageGallery')
  openImageGallery(pictureUrls, openIndex, onEnd)
}
