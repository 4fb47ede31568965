/*
 * Wraps content in the frame that the site's pages share. The main part is inserted as HTML, so
 * callers escape their own text in it, while the title must come unescaped because it is escaped
 * here.
 */
import { escapeHtml } from '../html.ts'
import type { Shop } from '../Shop.ts'
import { style } from './style.ts'

/** A page of the shop's website. The app's web view hides its header and footer. */
export function sitePage(shop: Shop, title: string, main: string, wide = false): string {
  const { name, tagline, email } = shop.catalogue.shop
  return `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="referrer" content="no-referrer">
<title>${escapeHtml(title)} – ${escapeHtml(name)}</title>
<style>${style}</style>
<header class="site-header"><b>${escapeHtml(name)}</b><span>${escapeHtml(tagline)}</span></header>
<main${wide ? ' class="wide"' : ''}>${main}</main>
<footer class="site-footer">${escapeHtml(name)} · ${escapeHtml(email)}</footer>
</html>`
}

/**
 * Takes plain text for both, unlike the main part of sitePage.
 */
export function noticePage(shop: Shop, title: string, text: string): string {
  return sitePage(shop, title, `<h1>${escapeHtml(title)}</h1><p>${escapeHtml(text)}</p>`)
}
