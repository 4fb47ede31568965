import PhotoSwipe from 'photoswipe'
import 'photoswipe/style.css'
import { overlays } from '@/common/overlays'
import { S } from '@/messages/S'
import { firstScale, greatestScale, tappedScale } from './galleryScale'
import './ImageGallery.css'
import type { GalleryOptions } from './showImageGallery'

interface Slide {
  src: string
  alt: string
  width?: number
  height?: number
}

/** How far a finger slides a picture away, by the diagonal of the screen. */
const CLOSE_DISTANCE = 1 / 6
/** How far the library lets the picture itself move before it closes, by the height of the screen. */
const LIBRARY_CLOSE_DISTANCE = 0.4 / 3

/** Two galleries would take the focus from each other for ever. */
let isOpen = false

export function openImageGallery(
  pictureUrls: readonly string[],
  { name, openIndex = 0, onEnd }: GalleryOptions,
): void {
  // The second tap of a double tap.
  if (isOpen) return
  isOpen = true
  const slides = pictureUrls.map((src): Slide => ({ src, alt: name, ...sizeOf(src) }))
  const opener = document.activeElement
  const gallery = new PhotoSwipe({
    dataSource: slides,
    index: openIndex,
    mainClass: 'image-gallery',
    bgOpacity: 1,
    showHideAnimationType: 'fade',
    initialZoomLevel: (level) => level.fit * firstScale(level.elementSize, level.panAreaSize),
    secondaryZoomLevel: ({ fit }) => fit * 2,
    maxZoomLevel: (level) => level.fit * greatestScale(level.elementSize, level.panAreaSize),
    doubleTapAction: (point) => {
      const slide = gallery.currSlide
      if (!slide) return
      const { fit } = slide.zoomLevels
      slide.zoomTo(fit * tappedScale(slide.currZoomLevel / fit), point, 150)
    },
    zoom: false,
    loop: false,
    counter: false,
    returnFocus: false,
    closeTitle: S.close,
    arrowPrevTitle: S.prev,
    arrowNextTitle: S.next,
  })
  // The library's own counter says nothing to screen readers.
  gallery.on('uiRegister', () => {
    const onInit = (counter: HTMLElement) => {
      counter.role = 'status'
      gallery.on('change', () => {
        const place = `${gallery.currIndex + 1} / ${slides.length}`
        if (counter.textContent !== place) counter.textContent = place
      })
    }
    if (slides.length > 1)
      gallery.ui?.registerElement({ name: 'place', className: 'pswp__counter', order: 5, onInit })
  })
  // The size of a picture that wasn't cached is known only after it has loaded.
  gallery.on('loadComplete', ({ content: { index } }) => {
    const slide = slides[index]
    if (!slide || slide.width) return
    Object.assign(slide, sizeOf(slide.src))
    if (slide.width) gallery.refreshSlideContent(index)
  })
  // The library closes the gallery once the picture has moved a fixed distance, which is too short. The picture
  // follows the finger more slowly here, so that the finger has to go further.
  gallery.on('verticalDrag', (event) => {
    const { currSlide: slide, viewportSize: screen } = gallery
    if (!slide) return
    event.preventDefault()
    const share = LIBRARY_CLOSE_DISTANCE / ((CLOSE_DISTANCE * Math.hypot(screen.x, screen.y)) / screen.y)
    slide.pan.y += (event.panY - slide.pan.y) * share
    const way = Math.abs(slide.pan.y - slide.bounds.center.y) / screen.y
    gallery.applyBgOpacity(Math.max(0, 1 - way * 3))
    slide.applyCurrentZoomPan()
  })
  // The library ignores `close` during the opening animation.
  const close = () => {
    if (gallery.opener.isOpen) gallery.close()
    else gallery.on('initialZoomInEnd', () => gallery.close())
  }
  gallery.on('close', overlays.add(close))
  // Before the gallery fades out, so that the page below already shows the same picture.
  gallery.on('close', () => onEnd?.(gallery.currIndex))
  const page = document.getElementById('root')
  gallery.on('destroy', () => {
    isOpen = false
    page?.removeAttribute('inert')
    // The library's own `returnFocus` would scroll the page back to the first picture.
    if (opener instanceof HTMLElement) opener.focus({ preventScroll: true })
  })
  gallery.init()
  // The library makes a dialog without a name, and leaves the page behind it in reach of screen readers.
  gallery.element?.setAttribute('aria-label', name)
  gallery.element?.setAttribute('aria-modal', 'true')
  page?.setAttribute('inert', '')
}

function sizeOf(src: string): Pick<Slide, 'width' | 'height'> {
  const image = new Image()
  image.src = src
  return image.complete && image.naturalWidth > 0
    ? { width: image.naturalWidth, height: image.naturalHeight }
    : {}
}
