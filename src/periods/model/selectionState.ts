import type { ToneName } from '@/core/theme';

export type SelectionStatus = 'draft' | 'submitted' | 'approved' | 'returned';

/** The server may send another state, or its own label (`status_fa`), which then counts. */
export const SELECTION_FA: Record<string, string> = {
  draft: 'پیش‌نویس',
  submitted: 'منتظر تأیید مدیر',
  approved: 'تأییدشده',
  returned: 'برگشت برای اصلاح',
} satisfies Record<SelectionStatus, string>;

export const STATUS_TONE: Record<string, ToneName> = {
  draft: 'neutral',
  submitted: 'amber',
  approved: 'green',
  returned: 'red',
} satisfies Record<SelectionStatus, ToneName>;
