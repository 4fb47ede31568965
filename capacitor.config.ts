/*
 * Gives Capacitor's command line the app's id, name, web folder and background colour, taking the
 * first two from Vite's production environment.
 */
import type { CapacitorConfig } from '@capacitor/cli'
import { loadEnv } from 'vite'

/**
 * Without a third argument `loadEnv` returns only variables whose names begin with `VITE_`, as
 * both names read below do.
 */
const env = loadEnv('production', process.cwd())

/**
 * `||` also falls back when a variable is set but left blank, where `??` would pass the blank on.
 */
const config: CapacitorConfig = {
  appId: env['VITE_ANDROID_ID'] || 'com.example.storefront',
  appName: env['VITE_SHOP_NAME'] || 'Storefront',
  webDir: 'dist',
  backgroundColor: '#ffffff',
}

export default config
