import { Banner } from '@/core/status';

/** Stands over everything that the report writer makes. */
export function Experimental() {
  return (
    <Banner tone="amber" icon="flask-outline">
      آزمایشی: گزارش را هوش مصنوعی از داده‌های محدوده شما می‌سازد و هر عدد متن، منبعش را دارد. پیش از تصمیم،
      عدد‌های مهم را با منبع بسنجید.
    </Banner>
  );
}
