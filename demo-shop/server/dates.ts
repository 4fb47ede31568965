const formats = new Map<string, Intl.DateTimeFormat>()

/** "2026-12-22T13:11:37" on the shop's clock: WordPress writes no zone. */
export function localTime(date: Date, timeZone: string): string {
  let format = formats.get(timeZone)
  if (!format) {
    format = new Intl.DateTimeFormat('sv-SE', { timeZone, dateStyle: 'short', timeStyle: 'medium' })
    formats.set(timeZone, format)
  }
  return format.format(date).replace(' ', 'T')
}

function worldTime(date: Date): string {
  return date.toISOString().slice(0, 19)
}

/** A date under both of its names: `date_created` and `date_created_gmt`. */
export function dates(name: string, date: Date | undefined, timeZone: string): Record<string, string | null> {
  return {
    [name]: date ? localTime(date, timeZone) : null,
    [`${name}_gmt`]: date ? worldTime(date) : null,
  }
}
