import { errorText } from '@/core/status';
import type { DraftEntry } from './types';

/** Tells of a visit that the server, or the phone itself, has refused. */
export const notSent = ({ s }: DraftEntry, failure: unknown): string =>
  `ویزیت ${s.customer?.label ?? ''} فرستاده نشد: ${errorText(failure)}`;
