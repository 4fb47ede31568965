import type { CSSProperties } from 'react'
import type { StoryContent } from './readStory'
import styles from './StoryText.module.css'

/** The fonts that the app brings along. Others show where the phone has them. */
const fonts: Readonly<Record<string, string>> = {
  Montserrat: 'var(--font-display)',
  Raleway: 'var(--font-body)',
}

const looks: Readonly<Record<NonNullable<StoryContent['fontStyle']>, CSSProperties>> = {
  italic: { fontStyle: 'italic' },
  bold: { fontWeight: 700 },
  underline: { textDecoration: 'underline' },
  line: { textDecoration: 'overline' },
}

export function StoryText({ content }: { content: StoryContent }) {
  const { title, font, fontSize, fontStyle, align } = content
  const fontFamily = fonts[font] ?? `${JSON.stringify(font)}, var(--font-display)`
  return (
    <p
      dir="auto"
      className={styles.text}
      style={{ fontFamily, fontSize, textAlign: align, ...(fontStyle && looks[fontStyle]) }}
    >
      {title}
    </p>
  )
}
