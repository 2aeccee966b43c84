const isObject = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);

/** Their places go back to the server: here null becomes an event of which nothing is known. */
const BY_PLACE: readonly string[] = ['events'];

/** What people have written, though it may be all digits: a phone, or a pharmacy called "110". */
const TEXTS: readonly string[] = ['name', 'title', 'city', 'phone', 'mobile', 'address'];

function clean(value: unknown, name: string): unknown {
  if (typeof value === 'number' && TEXTS.includes(name)) return String(value);
  if (!value || typeof value !== 'object') return value;
  if (!Array.isArray(value))
    return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, clean(part, key)]));
  const isOfRows = value.some(isObject);
  if (isOfRows && BY_PLACE.includes(name)) return value.map((row) => clean(row ?? {}, ''));
  return (isOfRows ? value.filter((row) => row !== null) : value).map((row) => clean(row, ''));
}

/** Some list holds null, or some text came as a number. Cheaper than a look at each row of a long answer. */
const ODD = new RegExp(`[[,]\\s*null\\s*[,\\]]|"(?:${TEXTS.join('|')})":\\s*-?\\d`);

/**
 * An answer as it can be drawn: no list of rows holds null, and what is written is a text. In lists of figures null
 * stands for a gap, and stays.
 */
export function parseAnswer(text: string): unknown {
  const answer: unknown = JSON.parse(text);
  return ODD.test(text) ? clean(answer, '') : answer;
}
