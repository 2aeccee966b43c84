import { ltr } from '@/core/format';

/** «Cardio»، «CNS»: between Latin names the marks would change sides. */
export const quoted = (names: readonly string[], between = '، '): string =>
  names.map((name) => `«${ltr(name)}»`).join(between);
