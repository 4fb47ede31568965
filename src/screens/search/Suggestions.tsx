import { observer } from 'mobx-react-lite'
import { ListRow } from '@/kit/list/ListRow'
import styles from './SearchStart.module.css'
import type { SearchVisit } from './SearchVisit'

interface WordsProps {
  visit: SearchVisit
  onChoose: (text: string) => void
}

/** What is typed, and the shop's suggestions that fit it. */
export const Suggestions = observer(function Suggestions({ visit, onChoose }: WordsProps) {
  const typed = visit.text.trim()
  const others = visit.suggestions.filter((word) => word.toLowerCase() !== typed.toLowerCase())
  return (
    <div className={styles.words}>
      {[typed, ...others].map((word) => (
        <ListRow key={word} icon="search" title={word} onClick={() => onChoose(word)} />
      ))}
    </div>
  )
})
