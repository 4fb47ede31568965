export function isEmail(written: string): boolean {
  return /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(written)
}
