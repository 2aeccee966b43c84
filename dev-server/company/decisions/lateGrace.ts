import { isoDay } from '@/core/format';

/** Up to its last day, late visits need no manager's approval. */
export const isLateGrace = ({ settings }: { settings: { lateGraceUntil: string | null } }): boolean =>
  !!settings.lateGraceUntil && settings.lateGraceUntil >= isoDay();
