const send = globalThis.fetch

/** Unit tests bring the shop that they ask. A request that nobody answers must not leave this computer. */
globalThis.fetch = (address, init) =>
  new URL(address instanceof Request ? address.url : address).hostname === '127.0.0.1'
    ? send(address, init)
    : Promise.reject(new Error(`No test answers ${String(address)}`))
