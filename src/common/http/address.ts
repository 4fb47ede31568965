export type Query = Record<string, string | number | boolean | undefined>

/** Joins the two with exactly one slash: "//wp-json" would be read as the name of a host. */
export function joinAddress(base: string, path: string): string {
  return `${base.replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`
}

/** Writes a query in the strict form that signatures are made of. What is absent or empty is left out. */
export function queryText(query: Query): string {
  return Object.entries(query)
    .filter(([, value]) => value !== undefined && value !== '')
    .map(([key, value]) => `${percentEncode(key)}=${percentEncode(String(value))}`)
    .join('&')
}

export function withQuery(address: string, query: Query): string {
  const text = queryText(query)
  return text ? `${address}${address.includes('?') ? '&' : '?'}${text}` : address
}

/** Leaves only letters, digits and "-._~" as they are. */
export function percentEncode(text: string): string {
  return encodeURIComponent(text).replace(
    /[!'()*]/g,
    (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`,
  )
}
