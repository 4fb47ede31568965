import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, type ComponentProps } from 'react'
import { S } from '@/messages/S'
import type { CreditCard } from '@/entities/CreditCard'
import type { FormModel } from '@/kit/form/FormModel'
import { TextField } from '@/kit/form/TextField'
import styles from './CreditCardForm.module.css'
import { maskCardNumber, maskCvv, maskExpiryDate } from './masks'

interface CreditCardFormProps {
  field: FormModel<CreditCard>['field']
  onCvvFocus: (isFocused: boolean) => void
}

/** The fields of a card, in the order in which phones and shoppers know them. */
export const CreditCardForm = observer(function CreditCardForm({ field, onCvvFocus }: CreditCardFormProps) {
  return (
    <div className={styles.fields}>
      <MaskedField
        {...field('cardNumber')}
        mask={maskCardNumber}
        label={S.cardNumber}
        autoComplete="cc-number"
        icon="credit_card"
      />
      <div className={styles.row}>
        <MaskedField
          {...field('expiryDate')}
          mask={maskExpiryDate}
          label={S.expiredDate}
          placeholder={S.expiredDateHint}
          autoComplete="cc-exp"
        />
        <MaskedField
          {...field('cvv')}
          mask={maskCvv}
          label={S.cvv}
          autoComplete="cc-csc"
          onFocus={() => onCvvFocus(true)}
          onBlur={() => onCvvFocus(false)}
        />
      </div>
      <TextField {...field('cardHolderName')} label={S.cardHolder} autoComplete="cc-name" />
    </div>
  )
})

interface MaskedFieldProps extends ComponentProps<typeof TextField> {
  mask: (value: string) => string
}

/** Writes blanks and slashes by itself, and leaves the cursor behind the digit that was typed. */
function MaskedField({ mask, onChange, ...rest }: MaskedFieldProps) {
  const input = useRef<HTMLInputElement>(null)
  const cursor = useRef<number>(undefined)
  useLayoutEffect(() => {
    if (cursor.current === undefined) return
    input.current?.setSelectionRange(cursor.current, cursor.current)
    cursor.current = undefined
  })
  return (
    <TextField
      {...rest}
      ref={input}
      onChange={(value) => {
        const place = input.current?.selectionStart ?? value.length
        cursor.current = place < value.length ? mask(value.slice(0, place)).length : undefined
        onChange(mask(value))
      }}
    />
  )
}
