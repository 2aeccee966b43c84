import type { Role } from '@/core/client';
import type { MeSummary } from '@/core/reads';
import type { NavGroup, NavItem } from './NavItem';

/** What only an admin sets: it holds for all lines. */
const COMPANY_WIDE: NavItem[] = [
  {
    href: '/admin/auto-rules',
    icon: 'cog-play-outline',
    label: 'قواعد خودکار',
    sub: 'کدام موارد بی‌تصمیم مدیر پذیرفته شوند؛ برای شرکت و هر لاین',
  },
  {
    href: '/admin/lines',
    icon: 'sitemap-outline',
    label: 'مدیران و لاین‌ها',
    sub: 'مدیران و لاین‌هایشان؛ لاین تازه، واحد و ادغام',
  },
];

const lineItem = ({ id, name }: { id: number; name: string }): NavItem => ({
  href: `/admin/line/${id}`,
  icon: 'sitemap-outline',
  label: `لاین ${name}`,
  sub: 'ظرفیت ماهانه، محصولات و مدرپ‌های لاین',
});

/** For managers and admins. Without an answer of `/me` there are no lines and no counts yet. */
export function adminMenu(
  role: Role,
  me?: Pick<MeSummary, 'lines' | 'pending_n' | 'compliance_n'>,
): NavGroup[] {
  const lines = me?.lines ?? [];
  const isAdmin = role === 'admin';
  return [
    {
      title: 'پایش',
      items: [
        {
          href: '/bi',
          icon: 'chart-box-outline',
          label: 'داشبورد عملکرد (BI)',
          sub: isAdmin ? 'عملکرد تیم، بازاریابی و محصول، مدیریت ارشد' : 'عملکرد تیم، بازاریابی و محصول',
        },
        {
          href: '/admin/reps',
          icon: 'account-multiple-outline',
          label: 'مدرپ‌ها',
          sub: 'مقایسه شاخص‌های هر مدرپ در بازه؛ تعریف مدرپ',
        },
        {
          href: '/coaching',
          icon: 'account-star-outline',
          label: 'ارزیابی ویزیت‌ها',
          sub: 'کوچینگ: امتیاز ابعاد و ارزیابی‌های منتظر',
        },
        { href: '/admin/insights', icon: 'chart-line', label: 'تحلیل هوشمند' },
        {
          href: '/admin/suggestions',
          icon: 'lightbulb-outline',
          label: 'کارایی پیشنهاد‌های پیش از ویزیت',
          sub: 'پیشنهاد‌های هوشمند صفحه پزشک: دیده‌شده، مفید، اجراشده',
        },
        { href: '/map', icon: 'map-outline', label: 'نقشه' },
      ],
    },
    {
      title: 'اقدام',
      items: [
        { href: '/admin/approvals', icon: 'check-decagram-outline', label: 'صف تأیید', badge: me?.pending_n },
        {
          href: '/admin/compliance',
          icon: 'shield-check-outline',
          label: 'بررسی انطباق',
          badge: me?.compliance_n,
        },
        {
          href: '/admin/auto',
          icon: 'robot-outline',
          label: 'تصمیم‌های خودکار',
          sub: 'آنچه قواعد به جای شما تصمیم گرفته‌اند؛ برگرداندن و بررسی نمونه‌ها',
        },
        { href: '/admin/broadcast', icon: 'bullhorn-outline', label: 'پیام به مدرپ‌ها' },
        {
          href: '/admin/grading',
          icon: 'star-check-outline',
          label: 'دوره‌های گریدینگ',
          sub: 'باز و بستن دوره و پیشرفت مدرپ‌ها',
        },
        {
          href: '/admin/periods',
          icon: 'target-account',
          label: 'دوره‌های برنامه‌ریزی',
          sub: 'انتخاب پزشکان هر دوره و پیشرفت مدرپ‌ها',
        },
        {
          href: '/admin/grade-rules',
          icon: 'tune-variant',
          label: 'قواعد گرید و برنامه‌ریزی',
          sub: 'ویزیت هر گرید، مقیاس، KOL و محصولات هر لاین',
        },
        {
          href: '/admin/holidays',
          icon: 'calendar-remove-outline',
          label: 'تعطیلات',
          sub: isAdmin
            ? 'تعطیلات رسمی شرکت؛ روز‌هایی که برنامه‌ریزی نمی‌شود'
            : 'تعطیلات شرکت و تعطیلی محلی تیم شما',
        },
        {
          href: '/delegations',
          icon: 'account-switch-outline',
          label: 'واگذاری وظایف',
          sub: 'سپردن تأیید‌ها، انطباق یا ارزیابی به دیگری',
        },
      ],
    },
    {
      title: 'داده',
      items: [
        { href: '/visits', icon: 'format-list-bulleted', label: 'ویزیت‌ها' },
        { href: '/admin/mi', icon: 'map-marker-radius-outline', label: 'اطلاعات بازار (MI)' },
        { href: '/activities', icon: 'school-outline', label: 'رویداد‌ها' },
        { href: '/requests', icon: 'email-outline', label: 'درخواست‌ها' },
        {
          href: '/reports',
          icon: 'microsoft-excel',
          label: 'گزارش ماهانه',
          sub: 'فایل اکسل یک ماه تیم یا یک مدرپ',
        },
      ],
    },
    {
      title: 'دستیار هوشمند',
      items: [
        {
          href: '/chat',
          icon: 'chat-processing-outline',
          label: 'پرسش از دستیار',
          sub: 'درباره عملکرد تیم و مدرپ‌ها',
        },
        {
          href: '/admin/ai-reports',
          icon: 'file-chart-outline',
          label: 'گزارش‌ساز هوشمند (آزمایشی)',
          sub: 'گزارش با جدول، نمودار و منبع هر عدد، از درخواست شما',
        },
        {
          href: '/admin/assistant',
          icon: 'chat-outline',
          label: 'گفت‌وگوهای دستیار',
          sub: 'بازبینی پاسخ‌های دستیار به مدرپ‌ها',
        },
        {
          href: '/admin/ai-rules',
          icon: 'scale-balance',
          label: 'قواعد دستیار',
          sub: 'قواعد پایه و قواعد تکمیلی شرکت',
        },
      ],
    },
    {
      title: 'پیکربندی',
      items: [
        { href: '/admin/products', icon: 'pill', label: 'محصولات و پیام‌ها' },
        ...(isAdmin ? COMPANY_WIDE : lines.map(lineItem)),
        {
          href: '/admin/types',
          icon: 'shape-outline',
          label: 'انواع و فرم‌ها',
          sub: 'رویداد‌ها و درخواست‌ها: فیلد‌های فرم، مراحل، شمارش و نسخه‌ها',
        },
        {
          href: '/admin/eval-forms',
          icon: 'form-select',
          label: 'فرم‌های ارزیابی',
          sub: 'ابعاد، معیار‌ها و وزن‌های ارزیابی دابل ویزیت',
        },
        {
          href: '/admin/settings',
          icon: 'cog-outline',
          label: 'داده و یکپارچگی',
          sub: 'منبع داده‌ها، کیفیت داده و مصرف هوش مصنوعی',
        },
        {
          href: '/face',
          icon: 'face-recognition',
          label: 'تأیید چهره (آزمایشی)',
          sub: 'امتحان کردن و تلاش‌های تیم',
        },
      ],
    },
    {
      title: 'راهنما و پشتیبانی',
      items: [
        {
          href: '/support',
          icon: 'lifebuoy',
          label: 'پشتیبانی زلوان',
          sub: 'کار با برنامه، چرایی قواعد، گزارش مشکل و پیشنهاد',
        },
      ],
    },
  ];
}
