import { useState } from 'react'
import { Button } from '../Button'
import { Checkbox } from '../Checkbox'
import { Form } from '../Form'
import { IconButton } from '../IconButton'
import { RadioList } from '../RadioList'
import { Select } from '../Select'
import { Slider } from '../Slider'
import { StaggerAnimation } from '../StaggerAnimation'
import { Switch } from '../Switch'
import { TextField } from '../TextField'
import styles from './dev.module.css'
import { sample } from './words'

const countries = [
  'Austria',
  'België',
  'Česko',
  'Danmark',
  'España',
  'France',
  'Hrvatska',
  'Italia',
  'Magyarország',
]
const many = [...countries, 'Nederland', 'Österreich', 'Polska', 'România', 'Türkiye', 'الإمارات'].map(
  (label) => ({
    value: label,
    label,
  }),
)

export function Controls() {
  const words = sample()
  const [name, setName] = useState('Amira')
  const [mail, setMail] = useState('amira@')
  const [password, setPassword] = useState('secret')
  const [note, setNote] = useState('')
  const [country, setCountry] = useState<string>()
  const [prices, setPrices] = useState<readonly number[]>([20, 140])
  const [on, setOn] = useState(true)
  const [way, setWay] = useState('a')
  const [busy, setBusy] = useState(false)
  return (
    <div className={styles.padded}>
      <div className={styles.wrap}>
        <Button icon="shopping_bag">{words.short}</Button>
        <Button look="soft">{words.short}</Button>
        <Button look="outline">{words.short}</Button>
        <Button look="plain">{words.short}</Button>
        <Button danger>{words.short}</Button>
        <Button disabled>{words.short}</Button>
        <Button busy>{words.short}</Button>
        <Button size="s" look="soft" endIcon="chevron_right">
          {words.short}
        </Button>
        <IconButton icon="share_2" label="Share" />
        <IconButton icon="heart" label="Save" look="soft" />
        <IconButton icon="x" label="Close" look="floating" />
      </div>
      <Button size="l" wide endIcon="arrow_right">
        {words.long}
      </Button>
      <Form
        className={styles.form}
        onSubmit={() => {
          setBusy(true)
          setTimeout(() => setBusy(false), 2500)
        }}
      >
        <TextField label={words.short} value={name} onChange={setName} showCancelIcon autoComplete="name" />
        <TextField
          label="E-mail"
          icon="mail"
          type="email"
          value={mail}
          onChange={setMail}
          error={words.text}
        />
        <TextField label={words.long} icon="lock" type="password" value={password} onChange={setPassword} />
        <Select label={words.long} options={many} value={country} onChange={setCountry} />
        <TextField label={words.long} lines={3} value={note} onChange={setNote} hint={words.short} />
        <StaggerAnimation titleButton={words.short} busy={busy} type="submit" />
      </Form>
      <Slider value={prices} onChange={setPrices} max={200} labels={['From', 'To']} />
      <Slider value={40} onChange={() => {}} max={100} labels={['Part']} disabled />
      <div className={styles.line}>
        <Checkbox checked={on} onChange={setOn}>
          {words.text}
        </Checkbox>
        <Switch checked={on} onChange={setOn} aria-label={words.short} />
      </div>
      <RadioList
        label={words.short}
        value={way}
        onChange={setWay}
        options={[
          { value: 'a', label: words.short, note: words.text, end: <b>{words.price}</b> },
          { value: 'b', label: words.long, end: <b>{words.price}</b> },
          { value: 'c', label: words.short, disabled: true },
        ]}
      />
    </div>
  )
}
