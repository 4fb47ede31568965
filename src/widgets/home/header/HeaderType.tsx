import { list, text } from '@/common/tools/read'
import type { SectionProps } from '../DynamicLayout'
import { FittedText } from './FittedText'
import styles from './HeaderType.module.css'
import { SearchBox } from './SearchBox'
import { TurningText } from './TurningText'
import { TypedText } from './TypedText'

/** The text of a header, moved in the way that its type names. Without texts to move the title stands still. */
export function HeaderType({ config }: SectionProps) {
  const title = text(config.title) ?? ''
  const texts = list(config.rotate).map(String)
  const type = texts.length > 0 ? config.type : 'static'
  switch (type) {
    case 'rotate':
      return (
        <span dir="auto" className={styles.pair}>
          <span>{title}</span>
          <TurningText texts={texts} look="rotate" />
        </span>
      )
    case 'fade':
    case 'scale':
    case 'color':
      return <TurningText texts={texts} look={type} />
    case 'typer':
      return <TypedText texts={texts} speed={70} />
    case 'typewriter':
      return <TypedText texts={texts} speed={110} caret />
    case 'animatedSearch':
      return (
        <div className={styles.search}>
          <SearchBox config={config}>
            <TypedText texts={texts} speed={150} rounds={50} />
          </SearchBox>
        </div>
      )
    default:
      return <FittedText key={title}>{title}</FittedText>
  }
}
