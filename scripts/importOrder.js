import { dirname, join, relative, resolve } from 'node:path'

/** The folders of `src/`. An import goes down this list, never up. */
const floors = [
  'app',
  'screens',
  'widgets',
  'models',
  'routes',
  'services',
  'entities',
  'kit',
  'common',
  'messages',
]

const source = resolve(import.meta.dirname, '../src')
const floorOf = (path) => floors.indexOf(relative(source, path).split('/')[0])

function check(context, { source: imported }) {
  const name = imported?.value
  if (typeof name !== 'string' || !/^(@\/|\.)/.test(name)) return
  const path = name.startsWith('@') ? join(source, name.slice(2)) : resolve(dirname(context.filename), name)
  const [from, to] = [floorOf(context.filename), floorOf(path)]
  if (to < from)
    context.report({ node: imported, message: `"${floors[from]}" must not import from "${floors[to]}".` })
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
