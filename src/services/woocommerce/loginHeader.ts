/** How the shop's plugin learns who sends a request. */
export function loginHeader(cookie: string | undefined): Record<string, string> {
  return cookie ? { 'User-Cookie': cookie } : {}
}
