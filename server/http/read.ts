/** Readers of what a client sent, which may be anything. */
export type Json = Record<string, unknown>

export function record(value: unknown): Json {
  return typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Json) : {}
}

export function records(value: unknown): Json[] {
  return Array.isArray(value) ? value.map(record) : []
}

export function text(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value).trim() : ''
}

/** The number that a number or a text stands for; NaN for everything else. */
export function number(value: unknown): number {
  const written = text(value)
  return written === '' ? Number.NaN : Number(written)
}
