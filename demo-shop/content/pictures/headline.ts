import type { Canvas } from './Canvas.ts'
import { letters } from './letters.ts'

interface Headline {
  /** Where the lines begin: at their right end in Arabic. */
  x: number
  /** The foot of the first line. */
  y: number
  size: number
  /** Longer lines are broken. */
  width: number
  fill: string
}

/** Units of `letters` to the size of the type. */
const EM = 200
const SPACE = 54
/** About as wide as the letters of other scripts are. */
const OTHER_LETTER = '130'
const LINE_HEIGHT = 1.14

export const isRightToLeft = (words: string) => /\p{Script=Arabic}/u.test(words)

/** Writes large words onto a picture, and answers where the next line would stand. */
export function writeHeadline(canvas: Canvas, words: string, { x, y, size, width, fill }: Headline): number {
  const lines = breakLines(words, (width / size) * EM)
  for (const [i, line] of lines.entries()) {
    const foot = y + i * size * LINE_HEIGHT
    const isKnown = [...line].every((letter) => letter === ' ' || letter in letters)
    if (isKnown)
      canvas.add(
        `<g fill="${fill}" transform="translate(${x} ${foot}) scale(${size / EM})">${outline(line)}</g>`,
      )
    // Other scripts are written with the device's own letters.
    else
      canvas.add(
        `<text x="${x}" y="${foot}" font-size="${size}" font-weight="700" font-family="system-ui, sans-serif" direction="${isRightToLeft(line) ? 'rtl' : 'ltr'}" fill="${fill}">${line}</text>`,
      )
  }
  return y + lines.length * size * LINE_HEIGHT
}

function breakLines(words: string, width: number): string[] {
  const lines: string[] = []
  for (const word of words.split(' ')) {
    const longer = `${lines.at(-1)} ${word}`
    if (lines.length > 0 && widthOf(longer) <= width) lines[lines.length - 1] = longer
    else lines.push(word)
  }
  return lines
}

function outline(line: string): string {
  return [...line]
    .map((letter, i) => {
      const path = letters[letter]?.replace(/^\d+ /, '')
      return path ? `<path transform="translate(${widthOf(line.slice(0, i))})" d="${path}"/>` : ''
    })
    .join('')
}

function widthOf(text: string): number {
  return [...text].reduce(
    (sum, letter) => sum + (letter === ' ' ? SPACE : parseInt(letters[letter] ?? OTHER_LETTER)),
    0,
  )
}
