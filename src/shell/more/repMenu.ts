import type { MeSummary } from '@/core/reads';
import type { NavGroup } from './NavItem';

const OVERSIGHT: NavGroup = {
  title: 'نظارت',
  items: [{ href: '/oversight', icon: 'binoculars', label: 'نظارت', sub: 'وظایفی که مدیر به شما سپرده است' }],
};

const GROUPS: NavGroup[] = [
  {
    title: 'برنامه‌ریزی',
    items: [
      {
        href: '/period',
        icon: 'target-account',
        label: 'پزشکان دوره برنامه‌ریزی',
        sub: 'انتخاب پزشکان فصل، ارسال برای تأیید و پیشرفت هر پزشک',
      },
      {
        href: '/plan',
        icon: 'calendar-check-outline',
        label: 'برنامه‌ریزی',
        sub: 'پر کردن، بازبینی و ارسال برنامه ماه برای تأیید',
      },
      {
        href: '/grading',
        icon: 'star-check-outline',
        label: 'گریدینگ',
        sub: 'گرید و KOL پزشکان در هر محصول',
      },
      { href: '/map', icon: 'map-outline', label: 'نقشه', sub: 'مسیر روز و مشتریان اطراف' },
    ],
  },
  {
    title: 'کار روزانه',
    items: [
      {
        href: '/visits',
        icon: 'clipboard-text-clock-outline',
        label: 'ویزیت‌ها',
        sub: 'همه ویزیت‌های ثبت‌شده و وضعیت آنها',
      },
      {
        href: '/rep/drafts',
        icon: 'tray-arrow-up',
        label: 'پیش‌نویس‌ها و صف ارسال',
        sub: 'ویزیت‌های نیمه‌کاره و ویزیت‌هایی که بدون اینترنت ثبت شده‌اند',
      },
      {
        href: '/rep/followups',
        icon: 'checkbox-marked-circle-outline',
        label: 'پیگیری‌ها',
        sub: 'کار‌های باز و انجام‌شده پس از ویزیت',
      },
      {
        href: '/activities',
        icon: 'account-voice',
        label: 'رویداد‌ها',
        sub: 'کنگره، راند تیبل، وبینار و رویداد‌های دیگر',
      },
      { href: '/requests', icon: 'email-outline', label: 'درخواست‌ها', sub: 'نمونه، حمایت، جلسه و …' },
    ],
  },
  {
    title: 'عملکرد',
    items: [
      {
        href: '/bi',
        icon: 'chart-box-outline',
        label: 'داشبورد عملکرد',
        sub: 'هدف و سرعت، پوشش و تواتر، اعتراض‌ها و فروش محصولات در برابر هدف',
      },
      {
        href: '/coaching',
        icon: 'account-star-outline',
        label: 'ارزیابی ویزیت‌ها',
        sub: 'ارزیابی‌های دابل ویزیت شما و ارزیابی‌هایی که منتظر شماست',
      },
      { href: '/reports', icon: 'microsoft-excel', label: 'گزارش ماهانه', sub: 'کارکرد یک ماه در فایل اکسل' },
    ],
  },
  {
    title: 'ابزار‌ها',
    items: [
      {
        href: '/chat',
        icon: 'chat-processing-outline',
        label: 'دستیار هوشمند',
        sub: 'پرسش درباره روز، پزشکان و محصولات',
      },
      {
        href: '/support',
        icon: 'lifebuoy',
        label: 'پشتیبانی زلوان',
        sub: 'کار با برنامه، چرایی قواعد، گزارش مشکل و پیشنهاد',
      },
      {
        href: '/face',
        icon: 'face-recognition',
        label: 'تأیید چهره (آزمایشی)',
        sub: 'نسخه آزمایشی برای امتحان؛ جایی به کار نمی‌رود',
      },
    ],
  },
  {
    title: 'حساب',
    items: [
      {
        href: '/profile',
        icon: 'account-circle-outline',
        label: 'حساب و تنظیمات',
        sub: 'دستگاه‌ها، ظاهر روشن یا تیره',
      },
      {
        href: '/profile?pw=1',
        icon: 'lock-reset',
        label: 'تغییر رمز عبور',
        sub: 'رمز تازه؛ دستگاه‌های دیگر خارج می‌شوند',
      },
    ],
  },
];

/** For reps, and managers in rep mode. Whoever has been handed oversight work finds it first. */
export const repMenu = (caps?: MeSummary['caps']): NavGroup[] =>
  Object.keys(caps ?? {}).length > 0 ? [OVERSIGHT, ...GROUPS] : GROUPS;
