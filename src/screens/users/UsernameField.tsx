import { TextField, type TextFieldProps } from '@/kit/TextField'

/** A login name or an e-mail address, as phones and password managers know it. */
export function UsernameField(props: TextFieldProps) {
  return (
    <TextField
      name="username"
      inputMode="email"
      autoComplete="username"
      autoCapitalize="none"
      autoCorrect="off"
      spellCheck={false}
      {...props}
    />
  )
}
