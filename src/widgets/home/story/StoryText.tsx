import type { CSSProperties } from 'react'
import type { StoryContent } from './readStory'
import styles from './StoryText.module.css'

/** The usual font, and those that the app brings along. */
const fonts = new Map([
  ['', 'Roboto, var(--font-display)'],
  ['Montserrat', 'var(--font-display)'],
  ['Raleway', 'var(--font-body)'],
])

const looks: Readonly<Record<NonNullable<StoryContent['fontStyle']>, CSSProperties>> = {
  italic: { fontStyle: 'italic' },
  bold: { fontWeight: 700 },
  underline: { textDecoration: 'underline' },
  line: { textDecoration: 'overline' },
}

export function StoryText({ content }: { content: StoryContent }) {
  const { title, font, fontSize, fontStyle, align } = content
  // Any other is the phone's own, or a file of the shop's, which the browser asks for only where the phone lacks it.
  const file = !fonts.has(font) && `${import.meta.env.BASE_URL}fonts/${encodeURIComponent(font)}.ttf`
  const fontFamily = fonts.get(font) ?? `${JSON.stringify(font)}, "${file}", var(--font-display)`
  return (
    <>
      {file && (
        <style href={file} precedence="font">
          {`@font-face { font-family: "${file}"; src: url("${file}"); font-display: swap }`}
        </style>
      )}
      <p
        dir="auto"
        className={styles.text}
        style={{ fontFamily, fontSize, textAlign: align, ...(fontStyle && looks[fontStyle]) }}
      >
        {title}
      </p>
    </>
  )
}
