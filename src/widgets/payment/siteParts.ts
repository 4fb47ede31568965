/** The head and foot of the shop's website: inside the app they would lead away from the page. */
export const siteParts = '.site-header, .site-footer'
