import styles from './Phones.module.css'

const phones = [
  ['Light', 'dev/views?lang=en'],
  ['Dark', 'dev/views?lang=de&dark'],
  ['Right to left', 'dev/views?lang=ar'],
] as const

/** All views of the kit, on three phones side by side. */
export function Phones() {
  return (
    <main className={styles.phones}>
      {phones.map(([title, address]) => (
        <iframe key={title} title={title} src={address} />
      ))}
    </main>
  )
}
