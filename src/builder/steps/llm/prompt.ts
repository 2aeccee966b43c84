import { type FieldDef, fieldLabel, type StepEntry } from '@/records/definitions';

/** What a prompt can cite beside the fields of the form. */
export const PROMPT_INPUTS: readonly { name: string; label: string }[] = [
  { name: 'report', label: 'گزارش' },
  { name: 'title', label: 'عنوان' },
  { name: 'customer', label: 'مشتری' },
  { name: 'place', label: 'مکان' },
  { name: 'day', label: 'روز' },
  { name: 'fields', label: 'همه فیلد‌ها' },
];

const FIELD = 'field:';

const UNCITED = ['photo', 'file', 'note'];

export const fieldInputs = (fields: readonly FieldDef[]): { name: string; label: string }[] =>
  fields
    .filter(({ retired, kind }) => !retired && !UNCITED.includes(kind))
    .map((field) => ({ name: `${FIELD}${field.key}`, label: fieldLabel(field) }));

/** The names that a prompt cites, in its order, repeats included. */
export const tokensOf = (prompt: string): string[] =>
  [...prompt.matchAll(/\{([a-z_]+(?::[A-Za-z0-9_]+)?)\}/g)].map(([, name = '']) => name);

export function unknownTokens(prompt: string, fields: readonly FieldDef[]): string[] {
  const known = new Set([...PROMPT_INPUTS, ...fieldInputs(fields)].map(({ name }) => name));
  return tokensOf(prompt).filter((name) => !known.has(name));
}

/** What a test run asks samples for: the day is always today. */
export function sampleNames(prompt: unknown): string[] {
  const names = new Set(typeof prompt === 'string' ? tokensOf(prompt) : []);
  names.delete('day');
  return names.size > 0 ? [...names] : ['report'];
}

export function sampleLabel(name: string, fields: readonly FieldDef[]): string {
  if (!name.startsWith(FIELD))
    return `نمونه ${PROMPT_INPUTS.find((input) => input.name === name)?.label ?? name}`;
  const key = name.slice(FIELD.length);
  const field = fields.find((one) => one.key === key);
  return `نمونه «${field ? fieldLabel(field) : key}»`;
}

export interface Selection {
  start: number;
  end: number;
}

/** Puts a token in place of what is selected; without a selection, at the end. */
export function insertToken(
  text: string,
  selection: Selection | undefined,
  name: string,
): { text: string; selection: Selection } {
  const token = `{${name}}`;
  const start = Math.min(selection?.start ?? text.length, text.length);
  const end = Math.min(selection?.end ?? text.length, text.length);
  const after = start + token.length;
  return {
    text: text.slice(0, start) + token + text.slice(end),
    selection: { start: after, end: after },
  };
}

export function newLlmStep(steps: readonly StepEntry[]): StepEntry {
  let number = 1;
  while (steps.some(({ id }) => id === `ai_${number}`)) number += 1;
  return { id: `ai_${number}`, step: 'llm', on: true, settings: { prompt: '', fills: [], mode: 'fill' } };
}
