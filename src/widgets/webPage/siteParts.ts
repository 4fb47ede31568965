/**
 * Selectors of the website's header and footer, which are hidden in the app: their links would lead away from the
 * page.
 */
export const siteParts = '.site-header, .site-footer'
