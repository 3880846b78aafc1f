/** Some hotels abroad claim more than five. */
export const MOST_STARS_ABROAD = 10;
