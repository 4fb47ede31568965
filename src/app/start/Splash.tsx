import styles from './Splash.module.css'

/** The shop's sign on white. The page itself shows the same before any script runs. */
export function Splash() {
  return (
    <div className={styles.splash}>
      <img className={styles.sign} src="assets/images/splashscreen.png" alt="" />
    </div>
  )
}
