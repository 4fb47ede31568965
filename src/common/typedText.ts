import { tabItems } from './storage/tabItems'
import { record, type JsonRecord } from './tools/read'

const item = 'typedText'
const textFields = 'textarea, input:is([type="text"], [type="email"], [type="tel"], [type="url"])'
/** The names of the forms that are kept. */
const forms = new Set<string>()
/** What no form has taken over yet since the reload, by its name. */
let last: JsonRecord | undefined

/**
 * What stood in the form of this name when the page was reloaded, perhaps by the app itself for a new build: by the
 * names of its fields, without passwords.
 */
export function typedBefore(form: string): JsonRecord {
  last ??= record(JSON.parse(tabItems.get(item) ?? '{}'))
  return record(last[form])
}

/** The form has taken that over, and is kept for the next reload. */
export function keepTypedText(form: string): void {
  if (forms.size === 0) globalThis.addEventListener?.('pagehide', keep)
  forms.add(form)
  last = { ...last, [form]: undefined }
}

/** It is for nobody but whoever has typed it. */
export function forgetTypedText(): void {
  last = {}
  tabItems.set(item)
}

/** A page that is only covered is still in the document; what was closed is forgotten. */
function keep() {
  const texts = { ...last }
  for (const form of document.forms) {
    const name = form.getAttribute('name') ?? ''
    if (forms.has(name)) texts[name] = textsOf(form)
  }
  tabItems.set(item, JSON.stringify(texts))
}

function textsOf(form: HTMLElement): JsonRecord {
  const fields = form.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>(textFields)
  return Object.fromEntries([...fields].map(({ name, value }) => [name, value]))
}
