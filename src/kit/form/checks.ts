import { isEmail } from '@/common/tools/text'

/** Something has to stand in the field, or the box has to be ticked. */
export function required(reason: string) {
  return (value: string | boolean | undefined) => (value ? undefined : reason)
}

/** An e-mail address, unless the field is empty. */
export function email(reason: string) {
  return (value: string | undefined) => (!value || isEmail(value) ? undefined : reason)
}

/** Several checks for one field. The first error is shown. */
export function all<Value>(...checks: ((value: Value) => string | undefined)[]) {
  return (value: Value) =>
    checks.reduce<string | undefined>((reason, check) => reason ?? check(value), undefined)
}
