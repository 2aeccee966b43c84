const isObject = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Lists that count by place, with what stands for a gap: the days of a week, and events that go back to the server by
 * their place, where null becomes one of which nothing is known.
 */
const GAPS: ReadonlyMap<string, unknown> = new Map<string, unknown>([
  ['cells', null],
  ['events', {}],
]);

/** What people have written, though it may be all digits: a phone, or a pharmacy called "110". A time is a text, too. */
const TEXTS: readonly string[] = ['name', 'title', 'city', 'phone', 'mobile', 'address', 'time'];

function clean(value: unknown, name: string): unknown {
  if (typeof value === 'number' && TEXTS.includes(name)) return String(value);
  if (!value || typeof value !== 'object') return value;
  if (!Array.isArray(value))
    return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, clean(part, key)]));
  const isOfRows = value.some(isObject);
  if (isOfRows && GAPS.has(name)) return value.map((row) => clean(row ?? GAPS.get(name), ''));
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
