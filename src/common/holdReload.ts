import { observable, runInAction } from 'mobx'

const held = observable.box(0)

/** Whether something runs that a reload would cut off. */
export const isReloadHeld = (): boolean => held.get() > 0

/** Keeps the app from reloading by itself while this runs: a payment. */
export async function holdReload<Answer>(work: Promise<Answer>): Promise<Answer> {
  runInAction(() => held.set(held.get() + 1))
  try {
    return await work
  } finally {
    runInAction(() => held.set(held.get() - 1))
  }
}
