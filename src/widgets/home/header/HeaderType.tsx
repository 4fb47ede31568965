/*
 * Picks the component that shows a header's text, by the name of its animation. Without an
 * animation the title stands still and shrinks to fit.
 */
import { FittedText } from './FittedText'
import styles from './HeaderType.module.css'
import { openSearch } from './openSearch'
import type { HeaderTextProps } from './readHeaderText'
import { SearchBox } from './SearchBox'
import { TurningText } from './TurningText'
import { TypedText } from './TypedText'

type HeaderTypeProps = Pick<HeaderTextProps, 'title' | 'texts' | 'animation' | 'box'>

/** The text of a header with its animation. Only `rotate` shows the title beside the texts that take turns. */
export function HeaderType({ title, texts, animation, box }: HeaderTypeProps) {
  switch (animation) {
    case 'rotate':
      return (
        <span dir="auto" className={styles.pair}>
          <span>{title}</span>
          <TurningText texts={texts} look="rotate" />
        </span>
      )
    // These names are also the looks of `TurningText`, so the value is passed on as it is.
    case 'fade':
    case 'scale':
    case 'color':
      return <TurningText texts={texts} look={animation} />
    case 'typer':
      return <TypedText texts={texts} speed={70} />
    case 'typewriter':
      return <TypedText texts={texts} speed={110} caret />
    // The typing ends here: with two texts and 50 rounds it stops at turn 99, and the last text
    // stays.
    case 'animatedSearch':
      return (
        <div className={styles.search}>
          <SearchBox look={box} onClick={openSearch}>
            <TypedText texts={texts} speed={150} rounds={50} />
          </SearchBox>
        </div>
      )
    // `FittedText` measures only when it mounts. The key mounts it anew for another title, which
    // would otherwise keep the font size of the one before.
    default:
      return <FittedText key={title}>{title}</FittedText>
  }
}
