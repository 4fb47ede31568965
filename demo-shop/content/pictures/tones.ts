/** Hue, saturation and lightness of the walls that things are photographed before. */
export const tones: Record<string, readonly [hue: number, saturation: number, lightness: number]> = {
  stone: [38, 16, 91],
  sand: [34, 46, 88],
  mint: [170, 32, 87],
  sage: [96, 20, 86],
  sky: [204, 46, 89],
  mist: [196, 18, 90],
  lilac: [262, 34, 91],
  rose: [346, 38, 91],
  blush: [10, 46, 91],
  peach: [24, 60, 89],
  butter: [44, 60, 87],
  clay: [17, 32, 83],
  lagoon: [176, 44, 60],
  pine: [176, 44, 22],
  night: [214, 26, 22],
}

/** What a thing dyed in a colour of the shop looks like in full light. */
export const dyes: Record<string, string> = {
  black: '#35363b',
  white: '#eeebe6',
  gray: '#8f9297',
  silver: '#c3c7cc',
  navy: '#2c3f66',
  blue: '#3f74c8',
  teal: '#2b8f8c',
  green: '#4c9a5f',
  olive: '#7d8048',
  khaki: '#b9ab80',
  tan: '#cda57a',
  beige: '#e3d3ba',
  chocolate: '#7a4a32',
  maroon: '#8c3345',
  red: '#d2403f',
  coral: '#f0806a',
  salmon: '#f2a48d',
  pink: '#efb2bd',
  plum: '#8d5a86',
  lavender: '#b7a9dc',
  orange: '#ee8a3c',
  gold: '#dfb04c',
  yellow: '#f2cf55',
}

export function hsl(hue: number, saturation: number, lightness: number): string {
  return `hsl(${Math.round(hue)} ${Math.round(saturation)}% ${Math.round(lightness)}%)`
}
