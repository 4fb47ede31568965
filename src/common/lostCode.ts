const lost = new Set<unknown>()
// Vite tells of each `import()` that fails.
globalThis.addEventListener?.('vite:preloadError', ({ payload }) => lost.add(payload))

/**
 * Whether a part of the app's own code could not be loaded. Firefox and older browsers never ask for such a part again, so
 * "Refresh" then loads the page anew: `Failure` and `showFailure` see to it.
 */
export const isLostCode = (error: unknown): boolean => lost.has(error)
