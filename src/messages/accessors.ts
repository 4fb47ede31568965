/** A text of the catalogue: one with a place for an argument is a function. */
type Accessor<Text> = Text extends `${string}{value}${string}` ? (value: string | number) => string : string

type Accessors<Texts> = { readonly [Key in keyof Texts]: Accessor<Texts[Key]> }

const hole = '{value}'

/** One property a text, read in the current language each time; English where `translate` knows none. */
export function accessors<const Texts extends Readonly<Record<string, string>>>(
  english: Texts,
  translate: (key: string) => string | undefined,
): Accessors<Texts> {
  const properties = Object.entries(english).map(([key, text]) => {
    const current = () => translate(key) ?? text
    // A function as replacement, since a "$" in the argument would mean something in a text.
    const filled = (value: string | number) => current().replace(hole, () => String(value))
    return [key, { enumerable: true, get: text.includes(hole) ? () => filled : current }]
  })
  return Object.defineProperties({}, Object.fromEntries(properties)) as Accessors<Texts>
}
