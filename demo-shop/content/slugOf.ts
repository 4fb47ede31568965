const letters: Record<string, string> = { ß: 's', ø: 'o', æ: 'ae', œ: 'oe', ł: 'l', đ: 'd', ð: 'd', þ: 'th' }

/**
 * The slug that WordPress gives a name: "Weiß" is "weis". Letters that aren't Latin are percent-encoded, so "ё" is
 * "%d1%91".
 */
export function slugOf(name: string): string {
  const plain = name
    .toLowerCase()
    .replace(/\p{Script=Latin}/gu, (letter) => letters[letter] ?? letter.normalize('NFD').slice(0, 1))
    .replace(/[^\p{L}\p{M}\p{N}\s./_-]/gu, '')
    .replace(/[\s./-]+/g, '-')
    .replace(/^-|-$/g, '')
  return encodeURIComponent(plain).toLowerCase()
}
