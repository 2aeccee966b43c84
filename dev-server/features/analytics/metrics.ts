import type { BiMetricDef } from '@/analytics/context/BiMeta';

/** What each figure means. */
export const METRICS: Record<string, BiMetricDef> = {
  visits: {
    label: 'ویزیت‌ها',
    info: 'همه ویزیت‌هایی که در بازه ثبت شده‌اند، با پزشک، داروخانه و مرکز.',
    target: '-',
    good: 'up',
  },
  goal: {
    label: 'هدف ویزیت',
    info: 'ویزیت‌های معتبر پزشکان هدف؛ از هر پزشک همان اندازه شمرده می‌شود که گریدش لازم دارد.',
    target: 'ویزیت‌هایی که پزشکان هدف مدرپ‌ها در بازه لازم دارند.',
    good: 'up',
  },
  coverage: {
    label: 'پوشش پزشکان هدف',
    info: 'سهم پزشکان فهرست هدف که در بازه دست‌کم یک بار ویزیت شده‌اند.',
    target: '85٪ پزشکان هدف',
    good: 'up',
  },
  pace: {
    label: 'ویزیت در روز کاری',
    info: 'ویزیت‌های بازه تقسیم بر روز‌های کاری گذشته.',
    target: '-',
    good: 'up',
  },
  double: {
    label: 'دابل ویزیت تأییدشده',
    info: 'ویزیت‌هایی که همراه آنها را تأیید کرده است.',
    target: '4 دابل ویزیت در ماه برای هر مدرپ',
    good: 'up',
  },
  evaluations: {
    label: 'امتیاز ارزیابی',
    info: 'میانگین ارزیابی‌های نهایی دابل ویزیت‌ها.',
    target: '80 از 100',
    good: 'up',
  },
  objections: {
    label: 'ویزیت با اعتراض',
    info: 'سهم ویزیت‌هایی که پزشک در آنها اعتراضی داشته است.',
    target: '-',
    good: 'down',
  },
  positive: {
    label: 'واکنش مثبت',
    info: 'سهم واکنش‌های مثبت و علاقه‌مند در میان واکنش‌های ثبت‌شده.',
    target: '-',
    good: 'up',
  },
  invalid: { label: 'ویزیت نامعتبر', info: 'ویزیت‌هایی که شمرده نمی‌شوند.', target: '-', good: 'down' },
  sales: {
    label: 'فروش',
    info: 'فروش پخش به داروخانه‌های منطقه.',
    target: 'هدف فروش لاین',
    good: 'up',
    mock: true,
  },
  rx: { label: 'نسخه‌های نمونه‌گیری‌شده', info: 'از ممیزی نسخه.', target: '-', good: 'none', mock: true },
};
