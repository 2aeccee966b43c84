import type { SelectOption } from '@/core/controls';
import { rows } from '@/core/reads';

/** Somebody to choose, as answers name people. */
export interface RepChoice {
  id: string | number;
  name: string;
  area?: string | null;
}

/** People by name, each with where they work. */
export const peopleOptions = (people: readonly RepChoice[] | null | undefined): SelectOption<string>[] =>
  rows(people).map(({ id, name, area }) => ({ value: String(id), label: name, sub: area }));

/** Texts that stand for themselves: topics, products, lines. */
export const textOptions = (texts: readonly string[] | null | undefined): SelectOption<string>[] =>
  rows(texts).map((text) => ({ value: text, label: text }));
