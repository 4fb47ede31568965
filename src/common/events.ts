import { printLog } from './log'

/** The events of the app carry nothing: their class says it all. */
export class EventOpenNativeDrawer {}
export class EventCloseNativeDrawer {}
export class EventOpenCustomDrawer {}
export class EventCloseCustomDrawer {}
export class EventSwitchStateCustomDrawer {}

const listeners = new Map<unknown, Set<(event: never) => void>>()

/** Announces what happened to parts that don't know each other. */
export const eventBus = {
  /** Listeners run after the firing code, in the order of firing. */
  fire(event: object): void {
    queueMicrotask(() => {
      for (const listener of listeners.get(event.constructor) ?? []) {
        try {
          listener(event as never)
        } catch (error) {
          printLog(`[eventBus] ${event.constructor.name}: ${String(error)}`)
        }
      }
    })
  },

  /** Listens to one class of events until the answered function is called. */
  on<Event extends object>(
    type: new (...args: never[]) => Event,
    listener: (event: Event) => void,
  ): () => void {
    const ofType = listeners.get(type) ?? new Set()
    listeners.set(type, ofType.add(listener))
    return () => void ofType.delete(listener)
  },
}
