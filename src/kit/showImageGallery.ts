/** Shows pictures one by one over the whole screen, to zoom in. */
export async function showImageGallery(pictureUrls: readonly string[], openIndex = 0): Promise<void> {
  const { openImageGallery } = await import('./ImageGallery')
  openImageGallery(pictureUrls, openIndex)
}
