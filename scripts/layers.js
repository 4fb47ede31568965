import { dirname, join, relative, resolve } from 'node:path'

/** The folders of `src/`. An import goes down this list, never up. */
const layers = [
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
const layerOf = (path) => layers.indexOf(relative(source, path).split('/')[0])

function check(context, { source: imported }) {
  const name = imported?.value
  if (typeof name !== 'string' || !/^(@\/|\.)/.test(name)) return
  const path = name.startsWith('@') ? join(source, name.slice(2)) : resolve(dirname(context.filename), name)
  const [from, to] = [layerOf(context.filename), layerOf(path)]
  if (to < from)
    context.report({ node: imported, message: `"${layers[from]}" must not import from "${layers[to]}".` })
}

/** The linter's rule that keeps the layers of `src/` apart. */
export default {
  meta: { name: 'storefront' },
  rules: {
    layers: {
      create: (context) =>
        Object.fromEntries(
          ['ImportDeclaration', 'ImportExpression', 'ExportNamedDeclaration', 'ExportAllDeclaration'].map(
            (kind) => [kind, (node) => check(context, node)],
          ),
        ),
    },
  },
}
