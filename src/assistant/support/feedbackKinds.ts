export const FEEDBACK_KINDS = [
  {
    id: 'bug',
    label: 'مشکل',
    lead: 'گزارش مشکل',
    hint: 'چه کردید، چه انتظاری داشتید و چه شد؟ نام صفحه را هم بنویسید.',
  },
  {
    id: 'suggestion',
    label: 'پیشنهاد',
    lead: 'پیشنهاد',
    hint: 'چه چیزی کار شما را آسان‌تر می‌کند؟',
  },
  {
    id: 'other',
    label: 'گلایه یا سایر',
    lead: 'گلایه',
    hint: 'هرچه می‌خواهید به تیم توسعه برسد.',
  },
] as const;

export type FeedbackKind = (typeof FEEDBACK_KINDS)[number]['id'];
