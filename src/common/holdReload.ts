import { observable, runInAction } from 'mobx'

const held = observable.box(0)

/** Whether something runs that a reload would cut off. */
export const isReloadHeld = (): boolean => held.get() > 0

/** Keeps the app from reloading by itself until the answered function is called. */
export function startHold(): () => void {
  const change = (by: number) => runInAction(() => held.set(held.get() + by))
  change(1)
  return () => change(-1)
}

/** Keeps the app from reloading by itself while this runs: a payment. */
export async function holdReload<Answer>(work: Promise<Answer>): Promise<Answer> {
  const endHold = startHold()
  try {
    return await work
  } finally {
    endHold()
  }
}
