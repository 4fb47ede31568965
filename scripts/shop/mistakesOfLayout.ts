import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { HexColor } from '../../src/common/tools/HexColor.ts'
import { isRecord, list, record, text, type JsonRecord } from '../../src/common/tools/read.ts'
import { featherIcons } from '../../src/kit/featherIcons.ts'

const picture = /^[^:%]+\.(avif|gif|jpe?g|png|riv|svg|webp)$/i
const colorKey = /^(MainColor|ColorTabbar|(Active)?TabBarIconColor|backgroundColor|background|colors?)$/

/** What is wrong with a layout document, each in a sentence: the app leaves out what it can't use. */
export function mistakesOfLayout(file: string, publicFolder: string): string[] {
  const mistakes: string[] = []
  const look = (key: string, value: unknown) => {
    for (const written of colorKey.test(key) ? [value].flat() : [])
      if (typeof written === 'string' && !/^$|[./]/.test(written) && !HexColor(written))
        mistakes.push(`"${key}" in ${file} is "${written}": it must be six hex digits, such as #0E7C7B.`)
    if (typeof value === 'string' && picture.test(value))
      mistakes.push(mistakeOfPicture(`A picture in ${file}`, value, publicFolder))
    return value
  }
  try {
    const layout: unknown = JSON.parse(readFileSync(file, 'utf8'), look)
    return isRecord(layout) && isRecord(layout.Setting) && list(layout.TabBar).some(isRecord)
      ? [...mistakes, ...unknownNames(layout).map((words) => `${file}: ${words}`)]
      : [`${file} needs "Setting" and "TabBar": docs/layout.md tells what they hold.`]
  } catch (error) {
    return [`${file} is no JSON: ${error instanceof Error ? error.message : String(error)}`]
  }
}

export function mistakeOfPicture(name: string, value: string, publicFolder: string): string {
  const isThere = value === '' || /^(https:|\/)/.test(value) || existsSync(join(publicFolder, value))
  return isThere ? '' : `${name} is "${value}", and there is no such file in public/.`
}

/** The page for owners says which names there are: a test sees to it that it has all of them. */
function unknownNames({ Setting, TabBar, HorizonLayout, Drawer }: JsonRecord): string[] {
  const page = readFileSync('docs/layout.md', 'utf8')
  const parts = page.split(/^#+ /m)
  const partBelow = (heading: string) => parts.find((part) => part.split(/\r?\n/)[0] === heading) ?? ''
  const firstCells = (heading: string) => String(partBelow(heading).match(/^\|.*?\|/gm))
  const rowOf = (key: string) => String(new RegExp(`^\\| \`${key}\` .*`, 'm').exec(page))

  const { ProductListLayout, ProductDetail } = record(Setting)
  const tabs = list(TabBar).map(record)
  const icons = tabs.map(({ icon }) => text(icon)?.replaceAll('-', '_'))
  const sections = list(HorizonLayout).map(record)
  const names: [string, unknown[], string][] = [
    ['ProductListLayout', [ProductListLayout], rowOf('ProductListLayout')],
    ['ProductDetail', [ProductDetail], rowOf('ProductDetail')],
    ['tab', tabs.map(({ layout }) => layout), firstCells('Tabs')],
    ['icon', icons.filter((icon) => !icon?.includes('/')), `\`${featherIcons.join('``')}\``],
    ['row of the account', tabs.flatMap(({ settings }) => list(settings)), firstCells('Rows of the account')],
    [
      'section of the home page',
      // Any name will do for one that ends the page.
      sections.filter(({ type }) => type !== 'vertical').map(({ layout }) => layout),
      firstCells('Sections of the home page'),
    ],
    [
      'entry of the side menu',
      list(record(Drawer).items).map((item) => record(item).type),
      partBelow('Side menu'),
    ],
  ]
  return names.flatMap(([what, written, known]) =>
    written
      .filter((name) => text(name) && !known.includes(`\`${text(name)}\``))
      .map((name) => `no ${what} is called "${text(name)}". docs/layout.md names them.`),
  )
}
