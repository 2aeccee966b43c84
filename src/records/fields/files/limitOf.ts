import type { FieldDef } from '@/records/definitions';

/** How many files, or entries of another list, a field takes. */
export const limitOf = ({ max }: FieldDef, usual: number): number =>
  typeof max === 'number' && max > 0 ? max : usual;
