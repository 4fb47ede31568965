import { prefersStillness } from '@/common/tools/screen'
import { pageCurve } from './bringIn'
import styles from './SharedPicture.module.css'

/** Shared-element transition: the picture that flies from a product card to the page that opens, and where it was. */
let start: { name: string; box: DOMRect; src: string } | undefined

/** Call before a page is replaced: remembers the position of its picture. Returns whether the picture will fly. */
export function takeOff(page: Element | null, name: string | undefined): boolean {
  const place = findPlace(page, name)
  const image = place?.querySelector('img')
  const box = place?.firstElementChild?.getBoundingClientRect()
  const isSeen = box && box.bottom > 0 && box.top < innerHeight && box.right > 0 && box.left < innerWidth
  start = name && isSeen && image?.complete ? { name, box, src: image.currentSrc } : undefined
  return start !== undefined
}

/** Call when the new page is visible: the picture flies to its position there. */
export function landIn(page: Element | null) {
  if (start) land(findPlace(page, start.name))
}

/** The same for a page whose picture is rendered late. `place` is ignored if it is for another picture. */
export function land(place: HTMLElement | null | undefined) {
  if (!start || place?.dataset['picture'] !== start.name) return
  fly(start, place.firstElementChild)
  start = undefined
}

/** Finds the element of a picture. Those in hidden tabs don't count. */
function findPlace(page: Element | null, name: string | undefined) {
  const place = name && page?.querySelector<HTMLElement>(`[data-picture="${CSS.escape(name)}"]`)
  return place && !place.closest('[data-covered]') ? place : undefined
}

function fly({ box: from, src }: { box: DOMRect; src: string }, target: Element | null) {
  // A page that others lie beside has a sky of its own: above all of them the picture would cover its buttons.
  const layer = target?.closest('[data-sky], [data-layer]')
  if (!(target instanceof HTMLElement) || !layer || prefersStillness()) return
  const to = target.getBoundingClientRect()
  // What will lie under a sheet doesn't fly: it would cover the sheet until the picture has landed.
  const covered = Number.parseFloat(getComputedStyle(target).getPropertyValue('--covered-end'))
  const middle = (to.height - covered) / 2
  const around = layer.getBoundingClientRect()
  const sky = document.createElement('div')
  sky.className = styles.sky!
  const image = new Image()
  image.src = src
  image.alt = ''
  image.className = styles.flying!
  Object.assign(image.style, {
    left: `${to.left - around.left}px`,
    top: `${to.top - around.top}px`,
    width: `${to.width}px`,
    height: `${to.height}px`,
    clipPath: `inset(0 0 ${covered}px round var(--radius-l))`,
    transformOrigin: `50% ${middle}px`,
  })
  sky.append(image)
  layer.append(sky)
  // Not `visibility`: the picture inside sets its own, and would be seen in both places.
  target.style.opacity = '0'
  // Only `transform` is animated: browsers keep that smooth while scripts are busy.
  const x = from.left + from.width / 2 - (to.left + to.width / 2)
  const y = from.top + from.height / 2 - (to.top + middle)
  const begin = `translate(${x}px, ${y}px) scale(${from.width / to.width})`
  const flight = image.animate({ transform: [begin, 'none'] }, { duration: 300, easing: pageCurve })
  flight.onfinish = () => {
    target.style.opacity = ''
    sky.remove()
    standIn(image, target.querySelector('img'))
  }
}

/** The page may want a larger picture than the card had. Until that is there, the one that flew keeps its place. */
function standIn(image: HTMLImageElement, wanted: HTMLImageElement | null) {
  if (!wanted || wanted.complete) return
  image.removeAttribute('class')
  image.removeAttribute('style')
  // As `Picture` marks those that have loaded.
  image.dataset['shown'] = 'at once'
  wanted.before(image)
  for (const end of ['load', 'error']) wanted.addEventListener(end, () => image.remove(), { once: true })
}
