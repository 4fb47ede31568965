import react from '@vitejs/plugin-react'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { demoShop } from './demo-shop/plugin.ts'
import { iconSprite } from './scripts/iconSprite.ts'
import { preloadViews } from './scripts/preloadViews.ts'

export default defineConfig(({ isSsrBuild }) => ({
  plugins: [react(), iconSprite(), preloadViews(), demoShop()],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  server: { port: Number(process.env['PORT'] ?? 4173) },
  // `assets/` holds the app's own pictures, whose names don't change with their content.
  build: { target: 'es2022', assetsDir: 'code', copyPublicDir: !isSsrBuild },
  test: { include: ['{src,demo-shop}/**/*.test.{ts,tsx}'], environment: 'node', silent: 'passed-only' },
}))
