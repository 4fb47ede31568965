import type { BaseServices } from './BaseServices'

interface Facade extends BaseServices {
  /** Puts the operations of a backend in place; until then there are none. */
  install(backend: BaseServices): void
}

/** The one way to the shop. */
export const Services = {
  install(backend) {
    Object.assign(Services, backend)
  },
} as Facade
