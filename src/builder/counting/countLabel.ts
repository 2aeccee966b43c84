import type { CountKey } from '../TypeCatalogue';

/** In which figure records count. */
export const countLabel = (counts: readonly CountKey[], key: string | null): string =>
  counts.find((one) => one.key === key)?.label ?? key ?? 'ندارد';
