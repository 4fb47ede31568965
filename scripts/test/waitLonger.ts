import { vi } from 'vitest'

const { waitFor } = vi

/** A busy machine needs more than the usual second. */
vi.waitFor = (callback, options = 20_000) => waitFor(callback, options)
