import { Banner } from '@/core/status';

/** Stands above a form that can't be sent any more, and stays for what is typed in it. */
export function FormOver() {
  return (
    <Banner tone="amber" icon="alert-outline">
      این مورد در این میان تغییر کرده است و این فرم دیگر ثبت نمی‌شود. نوشته‌های شما تا وقتی فرم را نبندید می‌ماند
      تا آنها را بردارید.
    </Banner>
  );
}
