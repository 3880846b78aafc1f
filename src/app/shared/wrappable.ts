/**
 * Lets a line break after "|", before "@" and between the words of "TravelNumber".
 * Browsers would sooner cut such a text anywhere, or push it out of its column.
 */
export const wrappable = (text = '') => text.replace(/\||.(?=@)|[a-z](?=[A-Z])/g, '$&\u200b');
