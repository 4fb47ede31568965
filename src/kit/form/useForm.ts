import { useEffect, useLayoutEffect, useState } from 'react'
import { errorText, isRefusal, type ShopError } from '@/common/http/ShopError'
import { keepTypedText, typedBefore } from '@/common/typedText'
import { showFailure, useRequest } from '../useRequest'
import { FormModel, type Checks, type FieldName } from './FormModel'

interface FormOptions<Values, Answer> {
  /** Where typing it all again would be a pity: then a reload keeps what is in the `Form` of this name, without passwords. */
  name?: string
  /** What the fields begin with. */
  values: Values
  checks?: Checks<NoInfer<Values>>
  /** Gets the values once every check has passed. */
  send: (values: NoInfer<Values>) => Promise<Answer>
  onDone?: (answer: NoInfer<Answer>) => void
  /** The field that the shop's refusal belongs to. Without one a notice tells. */
  refusedField?: FieldName<NoInfer<Values>> | ((refusal: ShopError) => FieldName<NoInfer<Values>> | undefined)
  /** The field beside which every other failure stays. Without one a notice tells. */
  failedField?: FieldName<NoInfer<Values>>
}

/**
 * A form that is checked, then sent. It stands in an `observer`:
 *
 *     const form = useForm({
 *       values: { username: '' },
 *       checks: { username: required(S.emptyUsername) },
 *       send: ({ username }) => user.submitForgotPassword(username),
 *       onDone: () => closePage(),
 *     })
 *     <Form onSubmit={form.submit}>
 *       <TextField {...form.field('username')} label={S.username} autoComplete="username" />
 *       <Button type="submit" busy={form.isBusy}>
 *
 * What was typed stays until the page closes.
 */
export function useForm<Values extends object, Answer>({
  name,
  values,
  checks = {},
  send,
  onDone,
  refusedField,
  failedField,
}: FormOptions<Values, Answer>) {
  const [model] = useState(() => new FormModel<Values>({ ...values, ...(name && typedBefore(name)) }))
  useEffect(() => {
    if (name) keepTypedText(name)
  }, [name])
  // They may depend on what the page shows by now.
  useLayoutEffect(() => model.setChecks(() => checks))
  const request = useRequest(send, {
    onDone,
    onError: (error) => {
      const fieldOf = typeof refusedField === 'function' ? refusedField : () => refusedField
      const field = isRefusal(error) ? fieldOf(error) : failedField
      if (field === undefined) showFailure(error)
      else model.refuse(field, errorText(error))
    },
  })
  return {
    name,
    values: model.values,
    set: model.set,
    field: model.field,
    box: model.box,
    isBusy: request.isBusy,
    submit: async () => {
      if (model.accept()) await request.send(model.values)
    },
  }
}
