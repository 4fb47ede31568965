import { Navigator } from './Navigator'

/** The stack that covers the whole screen. The tabs, each with a stack of its own, are one of its pages. */
export const rootNavigator = new Navigator()
