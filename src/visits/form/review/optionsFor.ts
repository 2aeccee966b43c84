import type { SelectOption } from '@/core/controls';

/** The names on offer, and the chosen one even when it isn't among them. */
export const optionsFor = (
  names: readonly string[] | undefined,
  chosen: string | null | undefined,
): SelectOption<string>[] =>
  [...new Set([...(names ?? []), ...(chosen ? [chosen] : [])])].map((name) => ({ value: name, label: name }));
