import { prefersStillness } from '@/common/tools/screen'
import styles from './SharedPicture.module.css'

/** Where the pictures stand that two pages share, as long as they show. */
const places = new Map<string, HTMLElement>()
let start: { name: string; box: DOMRect; src: string } | undefined

/** How things come to rest. */
export const pageCurve = 'cubic-bezier(0.2, 0.9, 0.3, 1)'

/** Remembers where a picture stands, for the page that takes this one's place. Answers whether it will fly. */
export function takeOff(name: string | undefined): boolean {
  const place = name === undefined ? undefined : places.get(name)
  const image = place?.querySelector('img')
  const box = place?.firstElementChild?.getBoundingClientRect()
  const isSeen = box && box.bottom > 0 && box.top < innerHeight && box.right > 0 && box.left < innerWidth
  start = name && isSeen && image?.complete ? { name, box, src: image.currentSrc } : undefined
  return start !== undefined
}

/** The picture has a new place in sight, and flies there from the one before. Answers what to do when it goes. */
export function land(name: string, place: HTMLElement): () => void {
  places.set(name, place)
  if (start?.name === name) {
    fly(start, place.firstElementChild)
    start = undefined
  }
  return () => {
    if (places.get(name) === place) places.delete(name)
  }
}

function fly({ box: from, src }: { box: DOMRect; src: string }, target: Element | null) {
  if (!(target instanceof HTMLElement) || prefersStillness()) return
  const to = target.getBoundingClientRect()
  const image = new Image()
  image.src = src
  image.className = styles.flying!
  Object.assign(image.style, {
    left: `${to.left}px`,
    top: `${to.top}px`,
    width: `${to.width}px`,
    height: `${to.height}px`,
  })
  document.body.append(image)
  target.style.visibility = 'hidden'
  // Nothing but its transform changes: that stays smooth while the new page is busy.
  const x = from.left + from.width / 2 - (to.left + to.width / 2)
  const y = from.top + from.height / 2 - (to.top + to.height / 2)
  const begin = `translate(${x}px, ${y}px) scale(${from.width / to.width})`
  const flight = image.animate({ transform: [begin, 'none'] }, { duration: 300, easing: pageCurve })
  flight.onfinish = () => {
    target.style.visibility = ''
    image.animate({ opacity: [1, 0] }, 100).onfinish = () => image.remove()
  }
}
