/** Stands in for a screen that is still to come. */
export function placeholder(title: string) {
  return function Placeholder() {
    return <h1>{title}</h1>
  }
}
