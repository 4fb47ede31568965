const shopTag = 'orvand-shop'

function textOf(message: unknown): string {
  try {
    return String(message ?? null)
  } catch {
    return Object.prototype.toString.call(message)
  }
}

/**
 * The one way to log. A message begins with a tag of its own: "[Services] …". Cookies, keys, tokens and whole
 * addresses never go in.
 */
export function printLog(message: unknown): void {
  const time = new Date().toISOString().slice(11)
  // oxlint-disable-next-line no-console
  console.debug(`[${time}][${shopTag}]${textOf(message)}`)
}
