interface Theme {
  dark: boolean
  /** The shop's own colour, as "#RRGGBB". Anything else keeps the colour of the theme. */
  mainColor?: string | undefined
}

type Rgb = readonly [number, number, number]

const WHITE: Rgb = [255, 255, 255]
const BLACK: Rgb = [0, 0, 0]
const INK: Rgb = [27, 29, 38]
/** The quiet fills on which coloured text has to stay readable, where they are strongest. */
const FILL = { light: [231, 232, 235], dark: [59, 64, 77] } as const satisfies Record<string, Rgb>
/** The least contrast between a text and its background, as WCAG asks for. */
const MIN_CONTRAST = 4.5

/** Sets the colours of the whole app. */
export function applyTheme({ dark, mainColor }: Theme) {
  const root = document.documentElement
  root.dataset['theme'] = dark ? 'dark' : 'light'
  const colors = mainColor ? colorsFrom(mainColor, dark) : undefined
  for (const name of ['--color-primary', '--color-on-primary', '--color-primary-text'] as const) {
    if (colors) root.style.setProperty(name, colors[name])
    else root.style.removeProperty(name)
  }
}

/** The main colour, what is readable on it, and its nearest shade that is readable as text. */
function colorsFrom(mainColor: string, dark: boolean) {
  const main = read(mainColor)
  if (!main) return undefined
  return {
    '--color-primary': css(main),
    '--color-on-primary': css(farFrom(main)),
    '--color-primary-text': readableIn(mainColor, dark),
  }
}

/** The nearest shade of a colour, "#RRGGBB", that can be read on the pages of a theme. */
export function readableIn(color: string, dark: boolean): string {
  const wanted = read(color) ?? BLACK
  return css(dark ? readable(wanted, WHITE, FILL.dark) : readable(wanted, BLACK, FILL.light))
}

/** The nearest shade of a colour that can be read on a ground: both as "#RRGGBB", and white or black by itself. */
export function readableOn(ground: string | undefined, color?: string): string | undefined {
  const on = ground && read(ground)
  if (!on) return color
  return css(readable((color && read(color)) || farFrom(on), farFrom(on), on))
}

function farFrom(ground: Rgb): Rgb {
  return [WHITE, INK].find((color) => contrast(color, ground) >= MIN_CONTRAST) ?? BLACK
}

function read(color: string): Rgb | undefined {
  const hex = /^#?([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})/i.exec(color)
  return hex ? [parseInt(hex[1]!, 16), parseInt(hex[2]!, 16), parseInt(hex[3]!, 16)] : undefined
}

function readable(color: Rgb, towards: Rgb, on: Rgb): Rgb {
  for (let part = 0; part < 1; part += 0.05) {
    const mixed = mix(color, towards, part)
    if (contrast(mixed, on) >= MIN_CONTRAST) return mixed
  }
  return towards
}

function mix(a: Rgb, b: Rgb, part: number): Rgb {
  const channel = (i: 0 | 1 | 2) => Math.round(a[i] + (b[i] - a[i]) * part)
  return [channel(0), channel(1), channel(2)]
}

function contrast(a: Rgb, b: Rgb): number {
  const [light, dark] = [luminance(a), luminance(b)].toSorted((x, y) => y - x) as [number, number]
  return (light + 0.05) / (dark + 0.05)
}

function luminance(color: Rgb): number {
  const [r, g, b] = color.map((value) => {
    const part = value / 255
    return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4
  }) as [number, number, number]
  return 0.2126 * r + 0.7152 * g + 0.0722 * b
}

function css(color: Rgb): string {
  return `rgb(${color.join(' ')})`
}
