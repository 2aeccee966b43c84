import type { FieldDef } from '@/records/definitions';

/** How many files a field takes. */
export const limitOf = ({ max }: FieldDef, usual: number): number =>
  typeof max === 'number' && max > 0 ? max : usual;
