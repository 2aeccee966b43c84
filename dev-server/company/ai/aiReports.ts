import type { AiReportContent } from '@/analytics/reports/AiReport';
import { addDays, isoDay } from '@/core/format';

/** A report that a manager had the AI write. */
export interface StoredReport {
  id: number;
  personId: string;
  request: string;
  created_at: string;
  /** When its writing began, in ms, and how long it takes. */
  since: number;
  takes: number;
  /** None for one that fails. */
  title: string | null;
  /** Why it fails; a failure may have no words. */
  error: string | null;
  /** Counted against the day's cap. */
  counts: boolean;
  /** What was written, once somebody has read it. */
  content?: AiReportContent;
}

/** It waits for its turn first. */
const QUEUED_MS = 2000;

export function statusOf({ since, takes, title }: StoredReport): 'queued' | 'running' | 'done' | 'failed' {
  const gone = Date.now() - since;
  if (gone < Math.min(QUEUED_MS, takes)) return 'queued';
  if (gone < takes) return 'running';
  return title === null ? 'failed' : 'done';
}

type Known = [
  owner: string,
  ago: number,
  request: string,
  title: string | null,
  error?: string | null,
  takes?: number,
];

const HOUR_MS = 3_600_000;

const known: Known[] = [
  [
    'manager',
    9,
    'میانگین ویزیت روزانه تیم در سه ماه اخیر، با جدول پزشکان',
    'ویزیت روزانه تیم و پزشکان پرویزیت',
  ],
  ['manager', 6, 'همین گزارش برای چاپ، به شکل سند', 'سند ویزیت روزانه تیم'],
  [
    'manager',
    5,
    'فروش هر داروخانه در ده سال اخیر، به تفکیک روز و مدرپ و محصول و شهر',
    null,
    'داده فروش داروخانه‌ها در محدوده این گزارش‌ساز نیست.',
  ],
  ['manager', 3, 'چرا؟ چرا این ماه؟', null],
  ['manager2', 0, 'ویزیت‌های خراسان و آذربایجان در کنار هم', 'خراسان و آذربایجان', null, HOUR_MS],
  ['admin', 4, 'ویزیت هر لاین در سه ماه اخیر', 'ویزیت لاین‌ها'],
];

/** One of each outcome. */
export const makeReports = (people: { id: string; username: string }[]): StoredReport[] =>
  known.map(([owner, ago, request, title, error = null, takes = 0], at) => ({
    id: at + 1,
    request,
    title,
    error,
    takes,
    counts: ago > 0,
    personId: people.find(({ username }) => username === owner)?.id ?? '',
    created_at: `${addDays(isoDay(), -ago)}T${ago > 0 ? '14:20' : '00:05'}:00`,
    since: Date.now(),
  }));
