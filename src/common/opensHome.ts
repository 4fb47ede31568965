/** Whoever comes by a link to another page doesn't wait for the products of the home page below it. */
export const opensHome = location.pathname === import.meta.env.BASE_URL
