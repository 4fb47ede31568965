/*
 * Lays out the buttons and fields of the kit in their variants, with words in the current
 * language. `SampleForm` leaves its values to `useForm` and spreads what that returns for a name
 * into each control. The controls around it are held by plain state in `Controls`, where two
 * controls may share one value: a change in the first then shows in the second, too.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { ShopError } from '@/common/http/ShopError'
import { pause } from '@/common/tools/pause'
import { Button } from '../Button'
import { Checkbox } from '../form/Checkbox'
import { all, email, required } from '../form/checks'
import { CodeField } from '../form/CodeField'
import { Form } from '../form/Form'
import { RadioList } from '../form/RadioList'
import { Segments } from '../form/Segments'
import { Select } from '../form/Select'
import { Slider } from '../form/Slider'
import { Switch } from '../form/Switch'
import { TextField } from '../form/TextField'
import { useForm } from '../form/useForm'
import { IconButton } from '../IconButton'
import { showFlash } from '../notices/showFlash'
import { Tooltip } from '../overlays/Tooltip'
import { StaggerAnimation } from '../StaggerAnimation'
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
/**
 * The label is the value, too, so labels have to differ, and the form gets the visible name for
 * `country`, such as "Polska".
 */
const many = [...countries, 'Nederland', 'Österreich', 'Polska', 'România', 'Türkiye', 'الإمارات'].map(
  (label) => ({
    value: label,
    label,
  }),
)

/** Every kind of field. The name "Shop" is refused, so that a refusal can be seen, too. */
const SampleForm = observer(function SampleForm() {
  const words = sample()
  // The keys of `values` are the names that `form.field` and `form.box` take below, and `checks`
  // and `refusedField` refer to the same ones: a key that is renamed has to change in all of these
  // places. `name`, `code` and `note` have no check of their own.
  const form = useForm({
    values: { name: 'Amira', mail: 'amira@', password: '', country: '', code: '', note: '', agrees: false },
    checks: {
      mail: all(required(words.text), email(words.text)),
      password: required(words.short),
      country: required(words.short),
      agrees: required(words.text),
    },
    // The pause comes before the look at the name, so a refusal arrives as late as a success
    // would. "Shop" makes the promise reject; the "Amira" it starts with lets it resolve without a
    // value.
    send: async ({ name }) => {
      await pause(2000)
      if (name === 'Shop') throw new ShopError('refused', words.text)
    },
    refusedField: 'name',
    onDone: () => showFlash(words.short),
  })
  // The spread stands first in each control, so a prop written after it, such as `autoComplete`,
  // wins over one of the same name from the form.
  return (
    <Form className={styles.form} onSubmit={form.submit}>
      <TextField {...form.field('name')} label={words.short} autoComplete="name" showCancelIcon />
      <TextField {...form.field('mail')} label="E-mail" icon="mail" autoComplete="email" />
      <TextField {...form.field('password')} label={words.long} icon="lock" autoComplete="new-password" />
      <CodeField {...form.field('code')} label={words.long} onComplete={() => {}} />
      <Select {...form.field('country')} label={words.long} options={many} />
      <TextField {...form.field('note')} label={words.long} lines={3} />
      <Checkbox {...form.box('agrees')}>{words.text}</Checkbox>
      <StaggerAnimation titleButton={words.short} busy={form.isBusy} />
    </Form>
  )
})

export function Controls() {
  const words = sample()
  // The lower price comes first, in the order of the labels "From" and "To". With `max` at 200 the
  // range starts as 20 to 140.
  const [prices, setPrices] = useState<readonly number[]>([20, 140])
  const [on, setOn] = useState(true)
  // Shared by the segments and the radio list. Only the radio list offers "c"; once that is
  // chosen, neither of the two segments has the current value.
  const [way, setWay] = useState('a')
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
        <Tooltip message={words.short}>
          <IconButton icon="share_2" label="Share" />
        </Tooltip>
        <IconButton icon="heart" label="Save" look="soft" />
        <IconButton icon="x" label="Close" look="floating" />
      </div>
      <Segments
        label={words.short}
        options={[
          { value: 'a', label: words.short },
          { value: 'b', label: words.long },
        ]}
        value={way}
        onChange={setWay}
      />
      <Button size="l" wide endIcon="arrow_right">
        {words.long}
      </Button>
      <SampleForm />
      <TextField label={words.long} icon="lock" type="password" value="secret" onChange={() => {}} disabled />
      <Slider value={prices} onChange={setPrices} max={200} labels={['From', 'To']} />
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
          { value: 'c', label: words.short },
        ]}
      />
    </div>
  )
}
