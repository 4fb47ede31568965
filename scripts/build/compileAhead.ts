import type { Plugin } from 'vite'

const isOfScreen = (module: string) => module.includes('/src/screens/')

/**
 * Has the browser compile the start and the screens while they arrive, and not function by function when they run: the
 * first tap on a screen would wait for that. Browsers that don't know the comment pass over it.
 */
export function compileAhead(): Plugin {
  return {
    name: 'compile-ahead',
    generateBundle: {
      // Vite still writes into the files until then, and the comment must be the first line.
      order: 'post',
      handler(_, bundle) {
        for (const file of Object.values(bundle))
          if (file.type === 'chunk' && (file.isEntry || file.moduleIds.some(isOfScreen)))
            file.code = `//# allFunctionsCalledOnLoad\n${file.code}`
      },
    },
  }
}
