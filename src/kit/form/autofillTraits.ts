import type { ComponentProps } from 'react'

type Traits = Pick<
  ComponentProps<'input'>,
  'type' | 'inputMode' | 'autoCapitalize' | 'autoCorrect' | 'spellCheck'
>

const exact: Traits = { autoCapitalize: 'none', autoCorrect: 'off', spellCheck: false }
const person: Traits = { autoCapitalize: 'words', autoCorrect: 'off', spellCheck: false }
const digits: Traits = { inputMode: 'numeric' }

const traits: { readonly [token: string]: Traits } = {
  username: { ...exact, inputMode: 'email' },
  email: { ...exact, type: 'email' },
  url: { ...exact, type: 'url' },
  tel: { type: 'tel' },
  'current-password': { type: 'password' },
  'new-password': { type: 'password' },
  'one-time-code': digits,
  name: person,
  'given-name': person,
  'family-name': person,
  'postal-code': { ...exact, autoCapitalize: 'characters' },
  'cc-name': person,
  'cc-number': digits,
  'cc-exp': digits,
  'cc-csc': digits,
}

/** Keyboard, capitals and corrections for a field, by what phones and password managers fill in there. */
export function autofillTraits(autoComplete = ''): Traits {
  return traits[autoComplete] ?? {}
}
