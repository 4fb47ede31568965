/*
 * Runs the groups of measurements and prints their lines as a table with goals. Each group is
 * awaited before the next begins, so that they don't compete for the machine.
 */
import { availableParallelism, loadavg } from 'node:os'
import { measure as cart } from './cart'
import { measure as firstVisit } from './firstVisit'
import type { Measure } from './Measure'
import { measure as memory } from './memory'
import { measure as records } from './records'
import { measure as scrolling } from './scrolling'
import { measure as startup } from './startup'
import { measure as taps } from './taps'
import { measure as words } from './words'

/**
 * Three significant digits: 1234.5 is shown as 1,230 and 0.12345 as 0.123.
 */
const number = new Intl.NumberFormat('en', { maximumSignificantDigits: 3 })

function print(what: string, value: string, goal: string, ok: string) {
  console.log(`${what.padEnd(54)}${value.padStart(12)}${goal.padStart(12)}   ${ok}`)
}

function printMeasure({ what, value, unit, goal }: Measure) {
  const withUnit = (amount: number) => `${number.format(amount)} ${unit}`
  // A measure without a goal is only reported. A value equal to its goal still counts as reached.
  if (goal === undefined) print(what, withUnit(value), '', '')
  else print(what, withUnit(value), withUnit(goal), value <= goal ? 'yes' : 'NO')
}

// The app's own log has no place in the table.
console.debug = () => {}

/**
 * The keys are also the names accepted on the command line; an unknown name runs nothing.
 */
const groups = { firstVisit, startup, taps, words, scrolling, memory, cart, records }
// `npm run bench taps` measures these alone.
const asked = process.argv.slice(2)

print('What', 'Value', 'Goal', 'OK')
for (const [name, measure] of Object.entries(groups))
  if (asked.length === 0 || asked.includes(name)) for (const line of await measure()) printMeasure(line)

// With 8 processors the warning appears once the average load of the last minute is above 4.
if ((loadavg()[0] ?? 0) > availableParallelism() / 2)
  console.log('\nThis machine had other work, too: times may be longer than they are.')
