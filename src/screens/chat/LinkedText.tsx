import { launch } from '@/kit/launch'
import styles from './LinkedText.module.css'

/** Without the mark that ends the sentence. */
const link = /(https?:\/\/[^\s<>"]*[^\s<>".,;:!?)\]'])/i

/** Plain text whose web addresses can be opened, outside the app. */
export function LinkedText({ text }: { text: string }) {
  let end = 0
  // What a pattern in brackets matches stands at the odd places.
  return text.split(link).map((part, i) => {
    end += part.length
    return i % 2 === 0 ? part : <TextLink key={end} address={part} />
  })
}

function TextLink({ address }: { address: string }) {
  return (
    <a
      href={address}
      className={styles.link}
      rel="noopener noreferrer"
      onClick={(event) => {
        event.preventDefault()
        void launch(address)
      }}
    >
      {address}
    </a>
  )
}
