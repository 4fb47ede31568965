import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { S } from '@/messages/S'
import { useNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { TextField } from '@/kit/form/TextField'
import { Page } from '@/kit/page/Page'
import { Picture } from '@/kit/Picture'
import styles from './GetNetworkImage.module.css'

/** In milliseconds after the last key, so that half an address isn't loaded. */
const PREVIEW_DEBOUNCE = 400

/**
 * Asks for the web address of a picture, with a preview. The page's result is the address. For vendors who add products
 * in the app.
 */
export const GetNetworkImage = observer(function GetNetworkImage() {
  const navigator = useNavigator()
  const [address, setAddress] = useState('')
  const [shown, setShown] = useState('')
  useEffect(() => {
    const timer = setTimeout(() => setShown(address.trim()), PREVIEW_DEBOUNCE)
    return () => clearTimeout(timer)
  }, [address])
  return (
    <Page
      title={S.pictureOnTheWeb}
      padded
      narrow
      footer={
        <Button wide onClick={() => navigator.pop(address)}>
          {S.pictureUpload}
        </Button>
      }
    >
      <TextField
        label={S.pictureAddress}
        icon="link"
        type="url"
        value={address}
        onChange={setAddress}
        showCancelIcon
      />
      {shown && <Picture src={shown} alt="" height={300} fit="contain" eager className={styles.preview} />}
    </Page>
  )
})
