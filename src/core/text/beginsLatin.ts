/** A Latin letter comes before any Persian one: the text reads from left to right. */
export const beginsLatin = (text: string) => /^[^A-Za-z\u0600-\u06ff]*[A-Za-z]/.test(text);
