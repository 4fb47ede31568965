/*
 * Finds the shop's video and its PDF downloads by their paths. `uploadedFile` takes folder, name
 * and ending out of the path with one pattern; the video is read from disk, while a PDF is written
 * on the spot by `printSheet` from the lines in `sheets`. A path that fits neither gives
 * undefined.
 */
import { readFileSync } from 'node:fs'
import { uploads } from './pictures/paths.ts'

export interface UploadedFile {
  type: string
  body: Uint8Array<ArrayBuffer>
}

/** What a buyer can download, line by line. */
const sheets: Record<string, string[]> = {
  'garden-planner': [
    'Garden planner 2027',
    'January: read catalogues, dream, sharpen the spade.',
    'February: sow peppers and aubergines on the window sill.',
    'March: tomatoes indoors, peas outdoors under fleece.',
    'April: potatoes, carrots and too many radishes.',
    'May: everything else, after the last cold night.',
    'June: water in the morning, sit in the evening.',
    'July: pick, pickle, give away courgettes.',
    'August: sow spinach for autumn. Yes, now.',
    'September: save seeds, write names on the bags.',
    'October: plant garlic and tulips.',
    'November: leaves are not rubbish.',
    'December: rest. The garden does.',
  ],
  'sowing-calendar': [
    'Who likes whom',
    'Tomatoes: basil, parsley, marigolds. Not potatoes.',
    'Beans: sweetcorn, pumpkins. Not onions.',
    'Carrots: onions, leeks, dill. Not beetroot.',
    'Lettuce: almost everybody.',
    'Mint: its own pot, please.',
  ],
  'breakfast-voucher': [
    'Two breakfasts',
    'Valid on weekdays before eleven at the cafe next door.',
    'Ask for the corner table, and for the good marmalade.',
  ],
}

/** A file of the shop that isn't a picture: the films, and the downloads. */
export function uploadedFile(path: string): UploadedFile | undefined {
  // The pattern takes any number of leading slashes itself, so the first character of `uploads` is
  // cut off. Without a match the empty array leaves `folder` and `ending` undefined, and both
  // conditions below fail.
  const [, folder, name = '', ending] =
    new RegExp(`^/*${uploads.slice(1)}(media|woocommerce_uploads)/([a-z-]+)\\.(mp4|pdf)$`).exec(path) ?? []
  const lines = sheets[name]
  if (folder === 'woocommerce_uploads' && ending === 'pdf' && lines)
    return { type: 'application/pdf', body: printSheet(lines) }
  if (folder === 'media' && name === 'ridge-runner' && ending === 'mp4') {
    // The path is relative to the working directory, so the process has to run from the folder
    // that holds `demo-shop`.
    return {
      type: 'video/mp4',
      body: new Uint8Array(readFileSync('demo-shop/content/media/ridge-runner.mp4')),
    }
  }
  return undefined
}

/** The smallest PDF that prints: one page, the first line as its title. */
function printSheet([title = '', ...lines]: string[]): Uint8Array<ArrayBuffer> {
  // Round brackets delimit a string in PDF and a backslash escapes, so each of the three gets a
  // backslash in front.
  const shown = (text: string) => `(${text.replaceAll(/[\\()]/g, String.raw`\$&`)}) Tj`
  // Each `Td` moves relative to the start of the line before: the title stands at 760, the first
  // line at 760 - 20 - 22 = 718, the next at 696.
  const text = `BT /F 24 Tf 56 760 Td ${shown(title)} /F 12 Tf 0 -20 Td ${lines.map((line) => `0 -22 Td ${shown(line)}`).join(' ')} ET`
  const parts = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>',
    `<</Length ${text.length}>>stream\n${text}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ]
  let file = '%PDF-1.4\n'
  // Objects are numbered from 1 in the order of `parts`, and references such as `4 0 R` rely on
  // that order. The offset is taken before the object is added: the header has 9 characters, so
  // the first entry starts with 0000000009. Offsets count characters but PDF wants bytes, so the
  // sheets must stay within ASCII.
  const places = parts.map((part, index) => {
    const place = file.length
    file += `${index + 1} 0 obj${part}endobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const start = file.length
  file += `xref\n0 ${parts.length + 1}\n0000000000 65535 f \n${places.join('')}trailer<</Size ${parts.length + 1}/Root 1 0 R>>\nstartxref\n${start}\n%%EOF`
  return new TextEncoder().encode(file)
}
