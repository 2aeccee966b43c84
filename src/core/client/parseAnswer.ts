const isObject = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);

/** Their places go back to the server. */
const BY_PLACE: readonly string[] = ['events'];

function drop(value: unknown, name: string): unknown {
  if (!value || typeof value !== 'object') return value;
  if (!Array.isArray(value))
    return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, drop(part, key)]));
  const isOfRows = value.some(isObject) && !BY_PLACE.includes(name);
  return (isOfRows ? value.filter((row) => row !== null) : value).map((row) => drop(row, ''));
}

/** Some list holds null. Cheaper than a look at each row of a long answer. */
const NULL_IN_LIST = /[[,]\s*null\s*[,\]]/;

/** An answer as it can be drawn: no list of rows holds null. In lists of figures it stands for a gap, and stays. */
export function parseAnswer(text: string): unknown {
  const answer: unknown = JSON.parse(text);
  return NULL_IN_LIST.test(text) ? drop(answer, '') : answer;
}
