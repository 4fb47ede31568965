import type { Position } from '../../../src/common/readPosition.ts'

/** How far the streets of a net lie apart, as a power of two of the whole world. */
const nets = [16, 13, 10, 7, 4]
const SIZE = 256

type Point = readonly [number, number]

/**
 * One tile of a town that goes on for ever, and is the same from every zoom that shows the same net of streets. Each
 * tile works out what it needs of its neighbours, so that the streets meet at the edges.
 */
export function drawTile(zoom: number, column: number, row: number, names: readonly Named[]): string {
  const net = nets.find((net) => net <= zoom + 2) ?? 4
  const gap = (SIZE * 2 ** zoom) / 2 ** net
  const corner = (i: number, j: number): Point => [
    (i + 0.5 * (chance(i, j, 1) - 0.5)) * gap - column * SIZE,
    (j + 0.5 * (chance(i, j, 2) - 0.5)) * gap - row * SIZE,
  ]
  const first = (tile: number) => Math.floor((tile * SIZE) / gap) - 1
  const count = Math.ceil(SIZE / gap) + 3
  const range = Array.from({ length: count }, (_, i) => i)
  const cells = range.flatMap((i) => range.map((j) => [first(column) + i, first(row) + j] as const))

  const street = Math.min(gap / 9, 14)
  const blocks = cells.map(([i, j]) => {
    const fill = groundOf(i, j)
    const edge = fill === water ? fill : '#fff'
    const corners = [corner(i, j), corner(i + 1, j), corner(i + 1, j + 1), corner(i, j + 1)]
    return `<path d="M${corners.map(written).join('L')}z" fill="${fill}" stroke="${edge}" stroke-width="${street.toFixed(1)}"/>`
  })
  const mains = cells.map(([i, j]) => {
    const start = written(corner(i, j))
    const down = i % 6 === 0 ? `M${start}L${written(corner(i, j + 1))}` : ''
    const along = j % 5 === 0 ? `M${start}L${written(corner(i + 1, j))}` : ''
    return down + along
  })
  const road = (color: string, width: number) =>
    `<path d="${mains.join('')}" fill="none" stroke="${color}" stroke-width="${width.toFixed(1)}" stroke-linecap="round"/>`
  const labels = zoom < 12 ? [] : names.map((named) => label(named, zoom, column, row))
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" viewBox="0 0 ${SIZE} ${SIZE}"><path d="M0 0h${SIZE}v${SIZE}H0z" fill="#fff"/>${blocks.join('')}${road('#e8c77c', street * 1.5 + 2)}${road('#fbe3a6', street * 1.5)}${labels.join('')}</svg>`
}

interface Named extends Position {
  name: string
}

/** A place's name, on every tile that it reaches into. */
function label({ name, lat, lng }: Named, zoom: number, column: number, row: number): string {
  const world = SIZE * 2 ** zoom
  const angle = (lat * Math.PI) / 180
  const x = ((lng + 180) / 360) * world - column * SIZE
  const y = ((1 - Math.asinh(Math.tan(angle)) / Math.PI) / 2) * world - row * SIZE
  if (Math.abs(x - SIZE / 2) > SIZE || Math.abs(y - SIZE / 2) > SIZE) return ''
  const at = `x="${x.toFixed(1)}" y="${(y + 18).toFixed(1)}"`
  return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="4" fill="#7a6a58"/><text ${at} fill="#5b5146" stroke="#fff" stroke-width="3" paint-order="stroke" font-family="sans-serif" font-size="12" font-weight="600" text-anchor="middle">${name}</text>`
}

const water = '#a9d3e4'

function groundOf(i: number, j: number): string {
  const lake = chance(Math.floor(i / 4), Math.floor(j / 3), 3)
  if (lake > 0.88) return water
  const kind = chance(i, j, 4)
  if (kind > 0.86) return '#cfe6c3'
  return kind > 0.5 ? '#f0ece4' : '#eae5dc'
}

const written = ([x, y]: Point) => `${x.toFixed(1)} ${y.toFixed(1)}`

/** Between 0 and 1, and always the same for the same numbers. */
function chance(i: number, j: number, of: number): number {
  const wave = Math.sin(i * 127.1 + j * 311.7 + of * 74.7) * 43758.5453
  return wave - Math.floor(wave)
}
