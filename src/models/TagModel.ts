import { reaction } from 'mobx'
import type { Tag } from '@/entities/Tag'
import { Services } from '@/services/Services'
import type { AppModel } from './AppModel'
import { Loaded } from './tools/Loaded'
import { loadWhenSeen } from './tools/loadWhenSeen'

/** The shop's product tags, in the language of the app. */
export class TagModel {
  readonly loaded = new Loaded<Tag[]>()
  #app: AppModel

  constructor(app: AppModel) {
    this.#app = app
    reaction(() => app.langCode, this.loaded.reload)
    loadWhenSeen(this.loaded, () => this.getTags())
  }

  get tagList(): readonly Tag[] | undefined {
    return this.loaded.value
  }

  getTags(): Promise<void> {
    return this.loaded.load(() => Services.getTags({ lang: this.#app.langCode }))
  }
}
