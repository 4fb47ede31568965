import { observer } from 'mobx-react-lite'
import { hideKeyboard } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { SearchField } from '@/kit/form/SearchField'
import styles from './SearchInput.module.css'
import type { SearchVisit } from './SearchVisit'

interface SearchInputProps {
  visit: SearchVisit
  onSubmit: (text: string) => void
  /** Has the focus from the start. */
  opensKeyboard?: boolean | undefined
  /** Adds the button that leads back to the beginning. */
  canCancel: boolean
}

/** The only part of the screen that is drawn again for every letter. */
export const SearchInput = observer(function SearchInput({
  visit,
  onSubmit,
  opensKeyboard,
  canCancel,
}: SearchInputProps) {
  const cancel = () => {
    visit.type('')
    hideKeyboard()
  }
  return (
    <div className={styles.input}>
      <SearchField
        value={visit.text}
        onChange={visit.type}
        onSearch={onSubmit}
        placeholder={S.searchForItems}
        ref={opensKeyboard ? focus : undefined}
      />
      {canCancel && (
        <button type="button" className={styles.cancel} onClick={cancel}>
          <span>{S.cancel}</span>
        </button>
      )}
    </div>
  )
})

const focus = (field: HTMLInputElement | null) => field?.focus({ preventScroll: true })
