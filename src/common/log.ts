import { shop } from './config/shop'

/**
 * The one way to log. A message begins with where it comes from: "[Services] …". Cookies, keys, tokens and whole
 * addresses never go in.
 */
export function printLog(message: string): void {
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

/** Phones mix the lines of all their apps: the shop's name tells this one's. */
function logLine(message: string): string {
  const time = new Date().toISOString().slice(11)
  return `[${time}][${shop.name}]${message}`
}
