import { observer } from 'mobx-react-lite'
import { useRef, useState, type ChangeEvent } from 'react'
import { S } from '@/messages/S'
import { useNavigator } from '@/routes'
import { classes } from '@/kit/classes'
import { IconButton } from '@/kit/IconButton'
import { ListRow } from '@/kit/list/ListRow'
import { Sheet } from '@/kit/overlays/Sheet'
import { Picture } from '@/kit/Picture'
import { GetNetworkImage } from './GetNetworkImage'
import styles from './SelectImage.module.css'

interface SelectImageProps {
  /** The addresses of the chosen pictures; one from this phone has an address that holds only here. */
  images: readonly string[]
  onSelect: (images: readonly string[]) => void
}

/** Whether the shop can show a picture, too. */
export const hasWebAddress = (image: string) => /^https?:/i.test(image)

/** The pictures of a new product, from the phone or from the web. */
export const SelectImage = observer(function SelectImage({ images, onSelect }: SelectImageProps) {
  const navigator = useNavigator()
  const [isChoosing, setChoosing] = useState(false)
  const gallery = useRef<HTMLInputElement>(null)
  const camera = useRef<HTMLInputElement>(null)

  const add = (image: string) => onSelect([...new Set([...images, image])])
  const remove = (image: string) => {
    URL.revokeObjectURL(image)
    onSelect(images.filter((other) => other !== image))
  }
  const addFile = ({ target }: ChangeEvent<HTMLInputElement>) => {
    setChoosing(false)
    const file = target.files?.[0]
    if (file) add(URL.createObjectURL(file))
    // So that the same file can be chosen again.
    target.value = ''
  }
  const addAddress = async () => {
    setChoosing(false)
    const address = (await navigator.push<string>(() => <GetNetworkImage />))?.trim()
    if (address) add(address)
  }

  return (
    <section className={styles.images}>
      <div className={styles.head}>
        <h2>{S.imageGallery}</h2>
        <IconButton icon="plus" label={S.addingYourImage} look="soft" onClick={() => setChoosing(true)} />
      </div>
      {images.length === 0 ? (
        <p className={styles.none}>{S.addingYourImage}</p>
      ) : (
        <div className={styles.strip}>
          {images.map((image) => (
            <div key={image} className={classes(styles.tile, !hasWebAddress(image) && styles.stays)}>
              <Picture src={image} alt="" width={120} height={120} eager />
              <IconButton
                icon="x"
                label={S.remove}
                look="floating"
                size={16}
                className={styles.remove}
                onClick={() => remove(image)}
              />
            </div>
          ))}
        </div>
      )}
      {!images.every(hasWebAddress) && <p className={styles.note}>{S.picturesNeedAddress}</p>}
      <Sheet open={isChoosing} onClose={() => setChoosing(false)} title={S.addingYourImage}>
        <ListRow icon="image" title={S.pictureFromGallery} onClick={() => gallery.current?.click()} />
        <ListRow icon="camera" title={S.pictureFromCamera} onClick={() => camera.current?.click()} />
        <ListRow icon="link" title={S.pictureFromWeb} onClick={() => void addAddress()} />
      </Sheet>
      <input ref={gallery} type="file" accept="image/*" hidden onChange={addFile} />
      <input ref={camera} type="file" accept="image/*" capture="environment" hidden onChange={addFile} />
    </section>
  )
})
