/*
 * Passes on the settings, with a demo visitor's changes already made.
 */
import { changeSettings } from './changeSettings'
import { demoChanges } from './demoChanges'

export * from './settings'

if (demoChanges) changeSettings(demoChanges.settings)
