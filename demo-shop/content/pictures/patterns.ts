import { entry } from './paths.ts'

/** Prints on cloth and glaze: the ground, and the tile of 40 by 40 that repeats on it. */
export const patterns: Record<string, { ground: string; tile: string }> = {
  'sea-stripe': {
    ground: '#f4efe6',
    tile: '<path fill="#3f6f9f" d="M0 0h40v14H0z"/><path fill="#9fc0d6" d="M0 22h40v5H0z"/>',
  },
  'terracotta-check': {
    ground: '#f3e3d3',
    tile: '<path fill="#c9694a" opacity=".62" d="M0 0h20v40H0z"/><path fill="#c9694a" opacity=".62" d="M0 0h40v20H0z"/>',
  },
  'sage-dots': {
    ground: '#dfe6d3',
    tile: '<g fill="#5f7f5c"><circle cx="10" cy="10" r="6"/><circle cx="30" cy="30" r="6"/></g>',
  },
  'sand-wave': {
    ground: '#f0dfc0',
    tile: '<path fill="none" stroke="#b98a4e" stroke-width="5" d="M-10 20q10-16 20 0t20 0 20 0M-10 40q10-16 20 0t20 0 20 0M-10 0q10-16 20 0t20 0 20 0"/>',
  },
}

/** A square of the print, as one picks it. */
export function drawSwatch(name: string): string | undefined {
  const pattern = entry(patterns, name)
  return (
    pattern &&
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120" width="120" height="120"><defs><pattern id="p" width="40" height="40" patternUnits="userSpaceOnUse">${pattern.tile}</pattern></defs><path fill="${pattern.ground}" d="M0 0h120v120H0z"/><path fill="url(#p)" d="M0 0h120v120H0z"/></svg>`
  )
}
