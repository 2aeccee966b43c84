import { useConfirm } from '@/core/prompts';
import { hasContent, hasReport } from '@/visits/state';
import type { VisitFormHandle } from '../controller/VisitFormHandle';
import { visitName } from './visitName';

type Dropped = Parameters<typeof visitName>[0] & Pick<VisitFormHandle, 'latest' | 'startOver'>;

/** Gives the visit on the form up; asks first when something would be lost. */
export function useDropVisit(f: Dropped): () => Promise<void> {
  const confirm = useConfirm();
  return async () => {
    const s = f.latest();
    const isEmpty = !hasContent(s) && !hasReport(s);
    const isSure =
      isEmpty ||
      (await confirm(
        'رها کردن این ویزیت',
        `ویزیت${visitName(f)} ثبت نمی‌شود و گزارش، صدا‌ها و پیوست‌های آن پاک می‌شود و برنمی‌گردد. فرم برای ویزیت دیگری خالی می‌شود.`,
        'پاک کردن ویزیت',
      ));
    if (isSure) f.startOver();
  };
}
