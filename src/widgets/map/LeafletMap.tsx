import { divIcon, map as createMap, marker, tileLayer, type LatLng, type Map } from 'leaflet'
import 'leaflet/dist/leaflet.css'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { mapSettings } from '@/common/config'
import { readPosition, type Position } from '@/common/readPosition'
import { S } from '@/messages/S'
import { classes } from '@/kit/classes'
import { IconButton } from '@/kit/IconButton'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { useRequest } from '@/kit/useRequest'
import styles from './LeafletMap.module.css'

interface MapMarker extends Position {
  readonly id: string
  /** What a screen reader says. */
  readonly label: string
}

export interface LeafletMapProps {
  /** What a screen reader calls the map. */
  label: string
  /** The place in the middle. When another one is given, the map goes there. */
  center: Position
  /** The shopper has brought another place into the middle. */
  onMove?: (center: Position) => void
  /** A finger begins to drag the map. `onMove` tells where that ends. */
  onDrag?: () => void
  /** From 1, the whole world, to 19, a house. A new `center` may zoom in, but never out; a new `zoom` may do both. */
  zoom?: number
  /** A pin marks the middle, and a tap brings a place there. */
  pin?: boolean
  markers?: readonly MapMarker[]
  /** The marker that stands out, by its id. */
  selected?: string | undefined
  onSelect?: (id: string) => void
  /** A picture of the place in the middle, which takes no taps and can't be moved. */
  still?: boolean
}

export function LeafletMap({
  label,
  center: { lat, lng },
  onMove,
  onDrag,
  zoom = 15,
  still = false,
  pin = still,
  markers,
  selected,
  onSelect,
}: LeafletMapProps) {
  const box = useRef<HTMLDivElement>(null)
  const [map, setMap] = useState<Map>()
  const [here, setHere] = useState<Position>()
  const locate = useRequest(readPosition, {
    onDone(position) {
      if (!position) return showSnackBar(S.positionUnknown, { ofPage: true })
      setHere(position)
      // The parent moves the map itself, by changing `center`.
      if (onMove) onMove(position)
      else map?.setView(position, Math.max(zoom, map.getZoom()))
    },
  })

  const show = useEffectEvent((map: Map) => void map.setView({ lat, lng }, zoom))
  const tellDrag = useEffectEvent(() => onDrag?.())
  const tellMove = useEffectEvent((map: Map, isDragged: boolean) => {
    if (isDragged || !isInMiddle(map, { lat, lng })) onMove?.(positionOf(map.getCenter()))
  })
  const tap = useEffectEvent((place: LatLng) => void (pin && onMove?.(positionOf(place))))

  useEffect(() => {
    const parent = box.current
    if (!parent) return
    // With a pin, zooming keeps the place below the pin in the middle.
    const anchor = pin ? 'center' : true
    const map = createMap(parent, {
      attributionControl: false,
      zoomControl: false,
      worldCopyJump: true,
      touchZoom: anchor,
      scrollWheelZoom: anchor,
      doubleClickZoom: anchor,
    })
    const tiles = tileLayer(mapSettings.tilesUrl, { maxZoom: 19, className: styles.tiles ?? '' }).addTo(map)
    const fillGaps = () => void tiles.redraw()
    tiles.on('tileerror', () => addEventListener('online', fillGaps, { once: true }))
    show(map)
    let isDragged = false
    map.on('dragstart', () => {
      isDragged = true
      parent.toggleAttribute('data-dragged', true)
      tellDrag()
    })
    map.on('dragend', () => parent.toggleAttribute('data-dragged', false))
    map.on('moveend', () => {
      tellMove(map, isDragged)
      isDragged = false
    })
    map.on('click', ({ latlng }) => tap(latlng))
    let isZooming = false
    map.on('zoomstart', () => void (isZooming = true))
    map.on('zoomend', () => void (isZooming = false))
    const observer = new ResizeObserver(() => map.invalidateSize({ animate: false }))
    observer.observe(parent)
    setMap(map)
    return () => {
      observer.disconnect()
      removeEventListener('online', fillGaps)
      map.off('moveend')
      // A zoom goes on for a moment, and needs all parts of the map.
      if (isZooming) map.once('zoomend', () => map.remove())
      else map.remove()
      setMap(undefined)
    }
  }, [pin])

  useEffect(() => {
    if (map && !isInMiddle(map, { lat, lng })) map.setView({ lat, lng }, Math.max(zoom, map.getZoom()))
  }, [map, lat, lng, zoom])

  const showZoom = useEffectEvent((zoom: number) => void map?.setView({ lat, lng }, zoom))
  useEffect(() => showZoom(zoom), [zoom])

  const select = useEffectEvent((id: string) => onSelect?.(id))
  useEffect(() => {
    if (!map) return
    const shown = (markers ?? []).map(({ id, label, lat, lng }) => {
      const isSelected = id === selected
      const icon = divIcon({
        className: classes(styles.pin, styles.marker, isSelected && styles.selected),
        iconSize: [44, 44],
      })
      const shown = marker({ lat, lng }, { icon, zIndexOffset: isSelected ? 1000 : 0 }).addTo(map)
      shown.getElement()?.setAttribute('aria-label', label)
      return shown.on('click', () => select(id))
    })
    return () => shown.forEach((one) => one.remove())
  }, [map, markers, selected])

  useEffect(() => {
    if (!map || !here) return
    const dot = marker(here, {
      icon: divIcon({ className: styles.here ?? '', iconSize: [18, 18] }),
      interactive: false,
      keyboard: false,
    }).addTo(map)
    return () => void dot.remove()
  }, [map, here])

  return (
    <div className={styles.map} inert={still}>
      <div ref={box} className={styles.box} role="application" aria-label={label} />
      {pin && <div className={classes(styles.pin, styles.middle)} />}
      {!still && (
        <div className={styles.controls}>
          <IconButton icon="plus" label={S.zoomIn} look="floating" onClick={() => map?.zoomIn()} />
          <IconButton icon="minus" label={S.zoomOut} look="floating" onClick={() => map?.zoomOut()} />
          <IconButton
            icon="crosshair"
            label={S.myPosition}
            look="floating"
            disabled={locate.isBusy}
            onClick={() => void locate.send()}
          />
        </div>
      )}
      {mapSettings.credit && (
        <small className={styles.credit}>
          <bdi>{mapSettings.credit}</bdi>
        </small>
      )}
    </div>
  )
}

/** Wraps the longitude: a map can be dragged round the world several times. */
function positionOf(place: LatLng): Position {
  const { lat, lng } = place.wrap()
  return { lat, lng }
}

/** Maps move by whole pixels, so the middle is never met exactly. */
function isInMiddle(map: Map, place: Position): boolean {
  return map.latLngToContainerPoint(place).distanceTo(map.getSize().divideBy(2)) < 2
}
