const isDigit = (code: number) => /\p{Nd}/u.test(String.fromCodePoint(code))

/** Writes the digits of every script as 0 to 9. Keyboards in Arabic, Kurdish or Hindi have their own. */
export function latinDigits(text: string): string {
  return text
    .replaceAll(/\p{Nd}/gu, (digit) => {
      // Each script has its ten digits in a row.
      const code = digit.codePointAt(0) ?? 0
      let first = code
      while (isDigit(first - 1)) first--
      return String((code - first) % 10)
    })
    .replaceAll('٫', '.')
}
