import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { S } from '@/messages/S'
import type { Address } from '@/entities/Address'
import { useModels } from '@/models/useModels'
import { Empty } from '@/kit/Empty'
import { IconButton } from '@/kit/IconButton'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { Skeleton } from '@/kit/Skeleton'
import { AddressText } from '@/widgets/AddressText'
import { useCheckout } from '../CheckoutContext'
import { addressBook, flatOf, isSamePlace } from './addressBook'
import styles from './ChooseAddress.module.css'
import { knownAddresses, type KnownAddress } from './knownAddresses'

/** The saved addresses, and those that the shop knows. */
export const ChooseAddress = observer(function ChooseAddress({
  onSelect,
}: {
  onSelect: (address: Address) => void
}) {
  const { user } = useModels().user
  const { form } = useCheckout()
  const [saved, setSaved] = useState<readonly Address[]>()
  const [known, setKnown] = useState<readonly KnownAddress[]>()

  const reload = async () => setSaved(await addressBook.load())
  useEffect(() => void reload(), [])
  useEffect(() => {
    const none = () => setKnown([])
    if (user) knownAddresses(user).then(setKnown, none)
    else none()
  }, [user])

  const remove = async (address: Address) => {
    await addressBook.remove(address)
    await reload()
    const undo = () => void addressBook.save(address).then(reload)
    showSnackBar(S.removed(address.address1 ?? ''), {
      duration: 6000,
      action: { label: S.undo, onClick: undo },
    })
  }

  const mine = saved?.map((address) => ({ address, label: undefined })) ?? []
  // An address shows once, whoever knows it, and not again without its flat.
  const isSame = (one: Address, other: Address) =>
    isSamePlace(one, other) && ['', flatOf(one)].includes(flatOf(other))
  const entries = [...mine, ...(known ?? [])].filter(
    ({ address }, index, all) => all.findIndex((other) => isSame(other.address, address)) === index,
  )
  if (entries.length === 0)
    return saved && known ? (
      <Empty icon="book" title={S.noSavedAddresses} />
    ) : (
      <Skeleton height={104} radius={12} />
    )
  return (
    <ul className={styles.addresses}>
      {entries.map(({ address, label }) => (
        <li key={JSON.stringify(address)}>
          <button type="button" onClick={() => onSelect(address)}>
            {label && <span className={styles.label}>{label}</span>}
            <AddressText address={address} state={form.stateName(address)} />
          </button>
          {!label && (
            <IconButton
              icon="trash_2"
              label={`${S.remove} ${address.address1}`}
              size={20}
              onClick={() => void remove(address)}
            />
          )}
        </li>
      ))}
    </ul>
  )
})
