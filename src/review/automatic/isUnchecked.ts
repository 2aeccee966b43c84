import type { AutoDecision } from './types';

/** A sample that no manager has looked at yet. */
export const isUnchecked = ({ sample, checked_at, reversed_at }: AutoDecision): boolean =>
  !!sample && !checked_at && !reversed_at;
