// The pages of each stack with the title that stands until the page sets its own.

/** Of the root stack, open to a rep and to a manager in rep mode. */
export const REP_ONLY = {
  grading: 'گریدینگ',
  period: 'پزشکان دوره برنامه‌ریزی',
  'oversight/index': 'نظارت',
  'oversight/approvals': 'صف تأیید',
  'oversight/compliance': 'بررسی انطباق',
  'oversight/auto': 'تصمیم‌های خودکار',
};

/** Of the root stack, open to everyone who is signed in. */
export const SHARED = {
  'customer/[ctype]/[cid]': 'مشتری',
  'visit/[id]': 'ویزیت',
  visits: 'ویزیت‌ها',
  calendar: 'تقویم',
  plan: 'برنامه‌ریزی',
  map: 'نقشه',
  chat: 'دستیار هوشمند',
  support: 'پشتیبانی زلوان',
  activities: 'رویداد‌ها',
  'activity/[id]': 'فعالیت',
  requests: 'درخواست‌ها',
  'request/[id]': 'درخواست',
  'record/new': 'فرم',
  'record/[id]': 'مورد',
  profile: 'حساب و تنظیمات',
  face: 'تأیید چهره (آزمایشی)',
  notifications: 'اعلان‌ها',
  reports: 'گزارش ماهانه',
  'bi/index': 'داشبورد عملکرد',
  'bi/drill': 'جزئیات عدد',
  coaching: 'ارزیابی ویزیت‌ها',
  delegations: 'واگذاری وظایف',
  'selection/[sid]': 'انتخاب پزشکان دوره',
};

/** Under `rep/`. */
export const REP_AREA = {
  followups: 'پیگیری‌ها',
  drafts: 'پیش‌نویس‌ها و صف ارسال',
  analyses: 'تحلیل‌های منتظر مرور',
  analysis: 'مرور و تغییر تحلیل',
};

/** Under `admin/`. */
export const ADMIN_AREA = {
  reps: 'مدرپ‌ها',
  'rep/[rid]': 'مدرپ',
  compliance: 'بررسی انطباق',
  mi: 'اطلاعات بازار (MI)',
  products: 'محصولات و پیام‌های مصوب',
  broadcast: 'پیام به مدرپ‌ها',
  insights: 'تحلیل تیم',
  suggestions: 'کارایی پیشنهاد‌های پیش از ویزیت',
  settings: 'داده و یکپارچگی',
  'ai-rules': 'قواعد دستیار',
  'ai-reports': 'گزارش‌ساز هوشمند (آزمایشی)',
  'ai-report/[id]': 'گزارش هوشمند',
  'data-check/[key]': 'کیفیت داده',
  grading: 'دوره‌های گریدینگ',
  assistant: 'گفت‌وگوهای دستیار',
  periods: 'دوره‌های برنامه‌ریزی',
  'grade-rules': 'قواعد گرید و برنامه‌ریزی',
  'auto-rules': 'قواعد خودکار',
  holidays: 'تعطیلات',
  auto: 'تصمیم‌های خودکار',
  lines: 'مدیران و لاین‌ها',
  'line/[id]': 'لاین',
  'eval-forms': 'فرم‌های ارزیابی دابل ویزیت',
  'eval-form/[code]': 'فرم ارزیابی',
  types: 'انواع و فرم‌ها',
  'type/[code]': 'نوع',
};
