/** A figure of an answer, as it can be reckoned with: it may come as a text, "0.25". What is none counts as missing. */
export function figure<Value>(value: Value): Value | number | null {
  if (typeof value !== 'string') return value;
  return value.trim() !== '' && Number.isFinite(Number(value)) ? Number(value) : null;
}

/** The row with its figures. Only the features know which fields those are: a phone number is none. */
export function withFigures<Row extends object>(row: Row, fields: readonly (keyof Row)[]): Row {
  const texts = fields.filter((field) => typeof row[field] === 'string');
  if (texts.length === 0) return row;
  return { ...row, ...Object.fromEntries(texts.map((field) => [field, figure(row[field])])) };
}

/** A record of nothing but figures, by whatever keys, with each as it can be reckoned with. */
export const allFigures = <Figures extends object>(of: Figures): Figures =>
  withFigures(of, Object.keys(of) as (keyof Figures)[]);
