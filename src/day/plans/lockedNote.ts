/** Said before something is added to a week that has begun. */
export const LOCKED_NOTE =
  'این هفته شروع شده است؛ جابه‌جایی یا لغو هر ویزیت علت می‌خواهد و به مدیر گزارش می‌شود.';
