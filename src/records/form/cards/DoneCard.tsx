import { Toggle } from '@/core/controls';
import { doneOffered } from '../moments';
import type { RecordFormHandle } from '../types';

/** Whether it is done already. */
export function DoneCard({ s }: { s: RecordFormHandle }) {
  const { type, form, today, who, set } = s;
  if (!type || !form || !doneOffered(type, form, today, who)) return null;
  return (
    <Toggle
      label="انجام شده ثبت شود"
      hint={
        form.done
          ? 'با ثبت، «انجام شد» هم زده می‌شود.'
          : 'برای کاری که انجام داده‌اید؛ وگرنه در برنامه می‌ماند تا «انجام شد» را بزنید.'
      }
      value={form.done}
      onChange={(done) => set({ done })}
    />
  );
}
