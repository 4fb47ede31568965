import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/test/findChromium'

const port = Number(process.env['PORT'] ?? 4180)

export default defineConfig({
  testDir: 'tests',
  fullyParallel: true,
  reporter: 'list',
  // The longest roads take 25 seconds where four of them run side by side.
  timeout: 90_000,
  // A busy machine needs more than the usual five seconds to open a page.
  expect: { timeout: 15_000 },
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    locale: 'en-US',
    // Without pictures: filming each frame takes as much of the machine as the app itself.
    trace: { mode: 'retain-on-failure', screenshots: false },
    launchOptions: {
      executablePath: findChromium(),
      // No test leaves this computer, whatever the app asks for.
      args: ['--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE localhost, EXCLUDE www.localhost'],
    },
  },
  webServer: {
    command: 'npm run build:test && node dist-server/serve.js dist-test',
    url: `http://localhost:${port}/`,
    env: { PORT: String(port) },
    reuseExistingServer: false,
    timeout: 60_000,
  },
})
