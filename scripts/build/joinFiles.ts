import { join, parse } from 'node:path'
import { normalizePath, type Plugin, type Rolldown } from 'vite'

const fileAt = (path: string) => normalizePath(join(import.meta.dirname, '../..', path))

/**
 * One file for the start, one for its views, and one for each screen, with all that the earlier ones lack. By itself the
 * build makes a file of each module that screens share: some thirty for a product's page, and browsers fetch six at a time.
 */
export function joinFiles(): Plugin {
  let parts: ReadonlyMap<string, string> | undefined
  const group: Rolldown.CodeSplittingGroup = {
    name: (module, build) => (parts ??= partsOf((id) => build.getModuleInfo(id))).get(module) ?? null,
    debugName: 'parts',
    // Those that an earlier part has would come along.
    includeDependenciesRecursively: false,
  }
  return {
    name: 'join-files',
    apply: (_, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
    config: () => ({ build: { rolldownOptions: { output: { codeSplitting: { groups: [group] } } } } }),
  }
}

/** The name of the part that holds a module. */
function partsOf(find: Rolldown.GetModuleInfo): ReadonlyMap<string, string> {
  const parts = new Map<string, string>()
  const add = (module: string, part: string) => {
    if (parts.has(module)) return
    parts.set(module, part)
    for (const needed of find(module)?.importedIds ?? []) add(needed, part)
  }
  // In the order in which the app fetches them.
  const screens = find(fileAt('src/app/routeTable.tsx'))?.dynamicallyImportedIds ?? []
  for (const first of [fileAt('index.html'), fileAt('src/app/showApp.tsx'), ...screens]) {
    add(first, parse(first).name)
  }
  return parts
}
