import react from '@vitejs/plugin-react'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { demoShop } from './demo-shop/plugin.ts'
import { compileAhead } from './scripts/build/compileAhead.ts'
import { securityPolicy } from './scripts/build/contentSecurityPolicy.ts'
import { iconSprite } from './scripts/build/iconSprite.ts'
import { joinFiles } from './scripts/build/joinFiles.ts'
import { packFiles } from './scripts/build/packFiles.ts'
import { pageScript } from './scripts/build/pageScript.ts'
import { preloadViews } from './scripts/build/preloadViews.ts'
import { shownTexts } from './scripts/build/shownTexts.ts'
import { splash } from './scripts/build/splash.ts'
import { companionPlugin } from './scripts/shop/companionPlugin.ts'
import { layoutKeys } from './scripts/shop/layoutKeys.ts'
import { shopCurrency } from './scripts/shop/shopCurrency.ts'
import { shopKey } from './scripts/shop/shopKey.ts'
import { shopSettings } from './scripts/shop/shopSettings.ts'

/** An iPhone's browser is as old as its system, which `scripts/phone/` and the README name, too. */
const oldestBrowsers = ['safari16.4', 'chrome111']

export default defineConfig(({ mode, isSsrBuild }) => ({
  ...shopSettings(mode),
  plugins: [
    react(),
    iconSprite(),
    shownTexts(),
    splash(),
    pageScript(),
    preloadViews(),
    compileAhead(),
    joinFiles(),
    demoShop(),
    securityPolicy(),
    packFiles(),
    shopKey(),
    shopCurrency(),
    layoutKeys(),
    companionPlugin(),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  server: { port: Number(process.env['PORT'] ?? 4173) },
  build: {
    target: isSsrBuild ? 'es2022' : oldestBrowsers,
    // An app for tests must never be taken for the shop's own.
    outDir: mode === 'test' ? 'dist-test' : 'dist',
    // `assets/` holds the app's own pictures, whose names don't change with their content.
    assetsDir: 'code',
    copyPublicDir: !isSsrBuild,
    // The packages in the app ask for it.
    license: !isSsrBuild && { fileName: 'licenses.md' },
  },
  test: {
    include: ['{src,server,demo-shop,scripts}/**/*.test.{ts,tsx}'],
    environment: 'node',
    // Far from UTC, or a time that was read in the wrong zone would pass.
    env: { TZ: 'America/New_York' },
    silent: 'passed-only',
    // A busy machine needs more than the usual five seconds to read all catalogues.
    testTimeout: 30_000,
    hookTimeout: 60_000,
    setupFiles: ['scripts/test/refuseRequests.ts', 'scripts/test/waitLonger.ts'],
  },
}))
