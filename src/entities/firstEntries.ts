/** Among so many entries of the home page are the sections of its first screen. */
export const FIRST_ENTRIES = 5
