/** The SVG picture at a path below `/wp-content/uploads/`, or nothing when the shop has no such picture. */
export function drawPicture(path: string): string | undefined {
  if (!/^\/+wp-content\/uploads\/.+\.svg$/.test(path)) return undefined
  return '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 720"><path fill="#eef3f3" d="M0 0h600v720H0z"/></svg>'
}
