import type { Plugin } from 'vite'

/**
 * Has the browser compile what the start runs while it arrives, and not function by function when it runs. Browsers
 * that don't know the comment pass over it.
 */
export function compileAhead(): Plugin {
  return {
    name: 'compile-ahead',
    generateBundle: {
      // Vite still writes into the files until then, and the comment must be the first line.
      order: 'post',
      handler(_, bundle) {
        for (const file of Object.values(bundle))
          if (file.type === 'chunk' && (file.isEntry || file.name === 'showApp'))
            file.code = `//# allFunctionsCalledOnLoad\n${file.code}`
      },
    },
  }
}
