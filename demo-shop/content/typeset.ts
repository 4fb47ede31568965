/** Sets curly quotes and apostrophes in the words of an HTML text; its tags stay as they are. */
export function typeset(html: string): string {
  return html
    .split(/(<(?:[^>"]|"[^"]*")*>)/)
    .map((part, index) => (index % 2 ? part : curl(part)))
    .join('')
}

function curl(words: string): string {
  return words
    .replaceAll(/(\w)'(\w)/g, '$1’$2')
    .replaceAll(/(^|[\s(])"/g, '$1“')
    .replaceAll('"', '”')
}
