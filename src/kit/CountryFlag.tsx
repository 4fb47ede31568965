import styles from './CountryFlag.module.css'

const folder = '/node_modules/country-flag-icons/3x2'

/** Their addresses; a flag is fetched when it shows. */
const flags = import.meta.glob<string>('/node_modules/country-flag-icons/3x2/*.svg', {
  query: '?url&no-inline',
  import: 'default',
  eager: true,
})

/** The flag of a country, by its code of two letters. Stands beside the name, so it says nothing itself. */
export function CountryFlag({ code }: { code: string }) {
  const flag = flags[`${folder}/${code}.svg`]
  return flag && <img src={flag} alt="" loading="lazy" className={styles.flag} />
}
