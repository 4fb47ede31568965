import type { BaseServices } from './BaseServices'

interface Facade extends BaseServices {
  /** Puts operations in place; until then there are none. */
  install(operations: Partial<BaseServices>): void
}

/** The one way to the shop. */
export const Services = {
  install(operations) {
    Object.assign(Services, operations)
  },
} as Facade
