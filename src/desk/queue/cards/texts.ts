import { fa } from '@/core/format';
import type { ItemOwner } from '../ApprovalsQueue';

export const repName = ({ rep, rep_id }: ItemOwner): string => rep?.name || fa(rep_id);

/** What is known, between bars. */
export const bars = (...facts: (string | false | null | undefined)[]) => facts.filter(Boolean).join(' | ');
