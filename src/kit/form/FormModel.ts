import { makeAutoObservable, observableRef } from 'mobx'

/** Answers what is wrong with a value; nothing when it is right. */
type Check<Value, Values = unknown> = (value: Value, values: Values) => string | undefined

export type Checks<Values> = {
  readonly [Name in keyof Values]?: Check<Values[Name], Values>
}

export type FieldName<Values> = Extract<keyof Values, string>

/** What a control of a form takes: `<TextField {...form.field('city')} label={S.city} />`. */
interface Field<Value> {
  name: string
  value: Value
  /** What is wrong with it, from the first try to send on. */
  error: string | undefined
  onChange: (value: Value) => void
}

/** The fields of a form: what stands in them, and what is wrong with it. */
export class FormModel<Values extends object> {
  /** Replaced by a new object at each change. */
  values: Values
  private isTried = false
  /** What the shop said about single fields. */
  private refusals: { readonly [Name in keyof Values]?: string } = {}
  #checks: () => Checks<Values>

  /** `checks` is called each time, so that their texts are in the language of the moment. */
  constructor(values: Values, checks: () => Checks<Values> = () => ({})) {
    this.values = values
    this.#checks = checks
    makeAutoObservable<this, 'refusals'>(
      this,
      { values: observableRef, refusals: observableRef },
      { autoBind: true },
    )
  }

  setChecks(checks: () => Checks<Values>): void {
    this.#checks = checks
  }

  set<Name extends FieldName<Values>>(name: Name, value: Values[Name]): void {
    this.#lay({ [name]: value })
    this.refusals = { ...this.refusals, [name]: undefined }
  }

  field<Name extends FieldName<Values>>(name: Name): Field<Values[Name]> {
    return {
      name,
      value: this.values[name],
      error: this.errorOf(name),
      onChange: (value) => this.set(name, value),
    }
  }

  /** The same for a `Checkbox`. */
  box<Name extends FieldName<Values>>(name: Name) {
    const { value, ...box } = this.field(name)
    return { ...box, checked: value }
  }

  errorOf(name: FieldName<Values>): string | undefined {
    return this.refusals[name] ?? (this.isTried ? this.#problem(name) : undefined)
  }

  /** Whether the form can be sent. Blanks at the ends of texts go: phones add them after a suggested word. */
  accept(): boolean {
    const { values } = this
    for (const name in values) {
      const value = values[name]
      if (typeof value === 'string' && value !== value.trim()) this.#lay({ [name]: value.trim() })
    }
    this.refusals = {}
    this.isTried = true
    for (const name in this.#checks()) if (this.#problem(name) !== undefined) return false
    return true
  }

  /** Shows beside a field why the shop won't have it, until the field changes. */
  refuse(name: FieldName<Values>, reason: string): void {
    this.refusals = { ...this.refusals, [name]: reason }
  }

  /** The values may be a class instance: the copy keeps its prototype, and with it the getters. */
  #lay(change: object): void {
    this.values = Object.assign(Object.create(Object.getPrototypeOf(this.values)), this.values, change)
  }

  #problem(name: FieldName<Values>): string | undefined {
    return this.#checks()[name]?.(this.values[name], this.values)
  }
}
