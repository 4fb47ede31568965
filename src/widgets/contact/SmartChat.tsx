import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import type { ContactLink } from '@/common/config/contactLinks'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { classes } from '@/kit/classes'
import { Icon } from '@/kit/Icon'
import { useOverlay } from '@/kit/overlays/useOverlay'
import { contacts, looks, openContact } from './contacts'
import styles from './SmartChat.module.css'

interface SmartChatProps {
  /** Those of the shop by default. */
  contacts?: readonly ContactLink[]
}

/** How long the ring takes to open or close, in milliseconds. Until then it ignores taps, as the second of a double tap. */
const RING_DURATION = 400

/** The ways to reach the shop or a store, in a ring around a button. For the `corner` of a `Page`. */
export const SmartChat = observer(function SmartChat(props: SmartChatProps) {
  const { app } = useModels()
  const offered = props.contacts ?? contacts(app)
  const [isOpen, setOpen] = useState(false)
  const movedAt = useRef(-RING_DURATION)
  const toggle = () => {
    const now = performance.now()
    if (now - movedAt.current < RING_DURATION) return
    movedAt.current = now
    setOpen(!isOpen)
  }
  useOverlay(isOpen, () => setOpen(false))
  if (offered.length === 0) return null
  return (
    <div className={classes(styles.menu, isOpen && styles.open)}>
      {isOpen && <div className={styles.beside} onClick={() => setOpen(false)} aria-hidden="true" />}
      <button
        type="button"
        className={styles.main}
        aria-label={S.contact}
        aria-expanded={isOpen}
        onClick={toggle}
      >
        <Icon name="message_circle" size={24} />
        <Icon name="x" size={24} />
      </button>
      <div className={styles.stage}>
        <div className={styles.ring} />
        {offered.map((contact, i) => {
          const { name, icon, inner } = looks[contact.iconData]
          return (
            <button
              key={contact.app}
              type="button"
              className={styles.contact}
              style={{ '--angle': `${offered.length > 1 ? (90 * i) / (offered.length - 1) : 45}deg` }}
              onClick={() => {
                setOpen(false)
                void openContact(contact)
              }}
            >
              <span className={styles.icon}>
                <Icon name={icon} size={28} />
                {inner && <Icon name={inner} size={12} filled className={styles.inner} />}
              </span>
              {name()}
            </button>
          )
        })}
      </div>
    </div>
  )
})
