import { makeAutoObservable } from 'mobx'
import { appRatingSettings } from '@/common/config'
import { platform } from '@/common/platform'
import { preferences } from '@/common/storage'
import { DAY } from '@/common/tools/milliseconds'
import { flag, number, record } from '@/common/tools/read'

const item = 'rateMyApp_prompt'
const MIN_DAYS = 7
const MIN_STARTS = 10

/** Asks for a rating in the phone's store after some days and starts of the app. "Later" begins the count again. */
export class RatingModel {
  isAsking = false

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  /** The page of the app in the phone's store; empty until the settings name the app. */
  get storePage(): string {
    const { android, ios } = appRatingSettings
    if (platform.kind === 'ios') return ios && `https://apps.apple.com/app/id${ios}?action=write-review`
    return android && `https://play.google.com/store/apps/details?id=${encodeURIComponent(android)}`
  }

  countStart(): Promise<void> {
    return preferences.update(item, (kept) => {
      const { starts, since, isAnswered } = read(kept)
      return { starts: starts + 1, since, isAnswered }
    })
  }

  ask(): void {
    this.isAsking = true
  }

  async askInTime(): Promise<void> {
    const { starts, since, isAnswered } = read(await preferences.get(item))
    const isTime = starts >= MIN_STARTS && Date.now() - since >= MIN_DAYS * DAY
    if (isTime && !isAnswered && this.storePage) this.ask()
  }

  /** After "rate" and "never" the shopper isn't asked again. */
  answer(answer: 'rate' | 'never' | 'later'): Promise<void> {
    this.isAsking = false
    return preferences.set(item, { starts: 0, since: Date.now(), isAnswered: answer !== 'later' })
  }
}

function read(kept: unknown) {
  const { starts, since, isAnswered } = record(kept)
  return {
    starts: number(starts) ?? 0,
    since: number(since) ?? Date.now(),
    isAnswered: flag(isAnswered) ?? false,
  }
}
