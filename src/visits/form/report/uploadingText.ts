import { pct } from '@/core/format';
import type { ClipItem } from '@/visits/state';

/** How far a file has come. */
export const uploadingText = ({ progress }: Pick<ClipItem, 'progress'>, name = ''): string =>
  `${['در حال بارگذاری', name, progress ? pct(progress) : ''].filter(Boolean).join(' ')}…`;
