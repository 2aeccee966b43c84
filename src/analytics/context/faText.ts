import { fa } from '@/core/format';
import { beginsLatin } from '@/core/text';

/** A text of the server in Persian digits; a number that belongs to a Latin word keeps its own: "A+ 2", "B12". */
export const faText = (text: string | null | undefined): string =>
  (text ?? '').replace(/([A-Za-z][A-Za-z+-]* ?)?\d+(?:\.\d+)?/g, (number, word) =>
    word ? number : fa(number),
  );

/** The same with these of its texts in Persian digits. Names that the server is asked with stay as they are. */
export function withFaTexts<One extends object>(one: One, fields: readonly (keyof One)[]): One {
  const texts = fields.filter((field) => typeof one[field] === 'string');
  return { ...one, ...Object.fromEntries(texts.map((field) => [field, faText(one[field] as string)])) };
}

/** What may be a product's name, "Ostelin D3 1000", which reads the same everywhere. */
export const withFaLabel = <One extends { label: string }>(one: One): One =>
  beginsLatin(one.label) ? one : withFaTexts(one, ['label']);
