import { Banner } from '@/core/status';

/** Stands at a form that can't be sent any more, and stays for what is typed in it (see `useStaying`). */
export const OverNotice = ({ why }: { why: string }) => (
  <Banner tone="amber" icon="alert-outline">
    {`${why} و این فرم دیگر ثبت نمی‌شود. نوشته‌های شما تا وقتی فرم را نبندید می‌ماند تا آنها را بردارید.`}
  </Banner>
);
