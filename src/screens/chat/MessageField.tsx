import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Conversation } from '@/models/chat/Conversation'
import { Button } from '@/kit/Button'
import { keepKeyboard } from '@/kit/form/keepKeyboard'
import styles from './MessageField.module.css'

/** The longest message that the cloud takes. */
const MAX_LENGTH = 4000

/** Where the shopper writes. Enter sends; with Shift it begins a new line. */
export const MessageField = observer(function MessageField({ conversation }: { conversation: Conversation }) {
  const { draft, formName } = conversation
  const send = () => {
    if (draft !== '') conversation.send(draft)
  }
  return (
    <form
      name={formName}
      className={styles.form}
      onSubmit={(event) => {
        event.preventDefault()
        send()
      }}
    >
      {/* A reload keeps the texts of a form. */}
      <input type="text" name="unsent" value={JSON.stringify(conversation.waiting)} readOnly hidden />
      <div className={styles.field} data-text={draft}>
        <textarea
          name="draft"
          rows={1}
          value={draft}
          maxLength={MAX_LENGTH}
          placeholder={S.typeYourMessage}
          aria-label={S.message}
          enterKeyHint="send"
          onChange={(event) => conversation.type(event.target.value)}
          onKeyDown={(event) => {
            if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return
            event.preventDefault()
            send()
          }}
        />
      </div>
      <Button type="submit" look="plain" onMouseDown={keepKeyboard}>
        {S.send}
      </Button>
    </form>
  )
})
