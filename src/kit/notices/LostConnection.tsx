import { S } from '@/messages/S'
import { Icon } from '../Icon'
import styles from './LostConnection.module.css'

/** Shows as long as there is no connection. Taps go through it. */
export function LostConnection() {
  return (
    <div className={styles.notice}>
      <Icon name="wifi_off" size={16} />
      {S.noInternetConnection}
    </div>
  )
}
