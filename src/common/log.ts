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
  // oxlint-disable-next-line no-console
  console.debug(logLine(message))
}

const told = new Set<string>()

/** An error for whoever sets the shop up: a mistake in its settings or its layout. Each is told once. */
export function printMistake(message: string): void {
  if (told.has(message)) return
  told.add(message)
  // oxlint-disable-next-line no-console
  console.error(logLine(message))
}

function logLine(message: unknown): string {
  const time = new Date().toISOString().slice(11)
  return `[${time}][${shopTag}]${textOf(message)}`
}
