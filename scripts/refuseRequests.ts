/** Unit tests bring the shop that they ask. A request that nobody answers must not leave this computer. */
globalThis.fetch = (address) => Promise.reject(new Error(`No test answers ${String(address)}`))
