import { type LevelName, level } from '@/core/data';
import type { ToneName } from '@/core/theme';
import type { MonthBlock } from '../CalendarData';

const DRAFT = { label: 'پیش‌نویس', tone: 'neutral' } as const;

/** By the status of a month's plan; `monthStatus` also answers for one that isn't here. */
export const MONTH_STATUS: Readonly<Record<string, { label: string; tone: ToneName }>> = {
  draft: DRAFT,
  submitted: { label: 'منتظر تأیید مدیر', tone: 'amber' },
  approved: { label: 'تأییدشده', tone: 'green' },
  rejected: { label: 'برگشت برای اصلاح', tone: 'red' },
};

export const monthStatus = (status: string | null | undefined) =>
  status && Object.hasOwn(MONTH_STATUS, status) ? (MONTH_STATUS[status] ?? DRAFT) : DRAFT;

/** What is planned at a time: a month, or the company's shorter cycle. */
export const planNoun = ({ cycle }: Pick<MonthBlock, 'cycle'>): string => cycle?.noun || 'ماه';

export const planTitle = ({ cycle, name }: Pick<MonthBlock, 'cycle' | 'name'>): string =>
  cycle?.title || `برنامه ${name}`;

/** How good it is that this share of the needed visits is planned. */
export const coverageLevel = (coverage: number): LevelName => level(coverage, 0.85, 0.6);

/** Whether a day is part of what is planned at once. */
export const isInCycle = ({ cycle }: Pick<MonthBlock, 'cycle'>, day: string): boolean =>
  !cycle || (day >= cycle.first && day <= cycle.last);
