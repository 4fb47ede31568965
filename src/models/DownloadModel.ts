import type { Download } from '@/entities/Download'
import { Services } from '@/services/Services'
import { Loaded } from './tools/Loaded'
import type { UserModel } from './UserModel'

/** The files that the signed-in shopper has paid for. Only the shop knows, and it tells nobody else. */
export class DownloadModel {
  readonly loaded = new Loaded<readonly Download[]>()
  #user: UserModel

  constructor(user: UserModel) {
    this.#user = user
  }

  async load(): Promise<void> {
    const { user } = this.#user
    if (user) await this.loaded.load(() => Services.getDownloads(user))
  }

  /** Those of a product, or of one of its variations. `undefined` until the shop has told. */
  filesOf(id: string, variationId?: string): readonly Download[] | undefined {
    const { value, error } = this.loaded
    if (!this.#user.loggedIn || error !== undefined) return []
    return value?.filter(({ productId }) => productId === id || productId === variationId)
  }
}
