import {
  type FieldDef,
  fieldStage,
  firstValues,
  isEmpty,
  liveFields,
  missingRequired,
  stageMode,
  type TypeSpec,
  type Values,
  visibleFields,
} from '../definitions';
import { type Inputs, typed } from '../fields';
import { fieldsAt } from '../form';

interface Given {
  raw: Inputs;
  /** The fields that the user has changed. */
  touched: ReadonlySet<string>;
  /** The written result, where it has an input of its own. */
  result?: string;
  /** The field that the server has refused. */
  refused?: string;
  /** The rest of the report isn't asked. */
  onlyMissing?: boolean;
}

interface HoldAsks {
  fields: FieldDef[];
  /** Some of them must be filled before the event counts as held. */
  isNeeded: boolean;
  /** What is wrong with an input, by field. */
  bad: Readonly<Record<string, string>>;
  isComplete: boolean;
  /** What goes to the server: the values that were changed here, and null for one that was emptied. */
  values: Values;
}

/** The stored values, with the defaults of what wasn't asked with the plan: a report begins with them. */
export function reportValues(spec: TypeSpec | null | undefined, stored: Values): Values {
  const planned = visibleFields(spec, stored);
  const wasAsked = (field: FieldDef) =>
    !!field.fixed || (fieldStage(field) !== 'report' && planned.has(field.key));
  return { ...firstValues(spec, wasAsked), ...stored };
}

const keysOf = (fields: readonly FieldDef[]) => new Set(fields.map(({ key }) => key));

/** What an event asks when it is held: its report, and what is still missing from it. */
export function holdAsks(spec: TypeSpec | null | undefined, stored: Values, given: Given): HoldAsks {
  const { raw, touched, result = '', refused, onlyMissing = false } = given;
  const { values, bad } = typed(spec, raw);
  const overlay = (base: Values): Values => ({
    ...Object.fromEntries(Object.entries(base).filter(([key]) => !touched.has(key))),
    ...Object.fromEntries(Object.entries(values).filter(([key]) => touched.has(key))),
  });
  const merged = overlay(result.trim() ? { ...stored, result: result.trim() } : stored);

  const visible = visibleFields(spec, merged);
  const asked = keysOf(fieldsAt(spec, merged, 'held'));
  const missingFrom = (all: Values) => missingRequired(spec, all).filter((key) => asked.has(key));
  // what was missing at first stays while it is being filled
  const needed = new Set([...missingFrom(stored), ...missingFrom(overlay(stored)), refused]);
  const isReport = (field: FieldDef) =>
    !onlyMissing &&
    !field.fixed &&
    asked.has(field.key) &&
    fieldStage(field) === 'report' &&
    stageMode(field, 'held') === 'required';

  const fields = liveFields(spec).filter(
    (field) => visible.has(field.key) && (needed.has(field.key) || isReport(field) || touched.has(field.key)),
  );
  // a default counts once its field is asked, and may bring the next question
  const begun = fields.filter(
    ({ key }) => !touched.has(key) && isEmpty(stored[key]) && !isEmpty(values[key]),
  );
  if (begun.length > 0)
    return holdAsks(spec, stored, { ...given, touched: new Set([...touched, ...keysOf(begun)]) });
  const changed = fields.filter(
    ({ key }) => touched.has(key) && !(isEmpty(values[key]) && isEmpty(stored[key])),
  );
  return {
    fields,
    isNeeded: fields.some(({ key }) => needed.has(key)),
    bad,
    isComplete: missingFrom(merged).length === 0 && !fields.some(({ key }) => bad[key]),
    values: Object.fromEntries(changed.map(({ key }) => [key, values[key] ?? null])),
  };
}
