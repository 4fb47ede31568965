import { dirname, join, relative, resolve } from 'node:path'

/** The folders of `src/`. An import goes down one of these lines, never up and never across. */
const lines = [
  'app screens frameworks widgets models services frameworks/*/services models/entities common generated',
  'app screens frameworks widgets models routes models/entities common generated',
  'app screens frameworks widgets routes widgets/common common generated',
].map((line) => line.split(' '))

const source = resolve(import.meta.dirname, '../src')

/** `@/models/entities/Product` lies in "models/entities", not in "models". */
function folderOf(path) {
  const [top, second, third] = relative(source, path).split('/')
  const names = [`${top}/*/${third}`, `${top}/${second}`, top]
  return names.find((name) => lines.flat().includes(name)) ?? top
}

function isDown(from, to) {
  return lines.some((line) => line.includes(from) && line.indexOf(to) > line.indexOf(from))
}

function check(context, { source: imported }) {
  const name = imported?.value
  if (typeof name !== 'string' || !/^(@\/|\.)/.test(name)) return
  const path = name.startsWith('@') ? join(source, name.slice(2)) : resolve(dirname(context.filename), name)
  const [from, to] = [folderOf(context.filename), folderOf(path)]
  if (from === to || isDown(from, to)) return
  context.report({ node: imported, message: `"${from}" must not import from "${to}".` })
}

/** The linter's rule for the order of imports in `src/`. */
export default {
  meta: { name: 'storefront' },
  rules: {
    'import-order': {
      create: (context) =>
        Object.fromEntries(
          ['ImportDeclaration', 'ImportExpression', 'ExportNamedDeclaration', 'ExportAllDeclaration'].map(
            (kind) => [kind, (node) => check(context, node)],
          ),
        ),
    },
  },
}
