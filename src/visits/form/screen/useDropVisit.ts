import { useConfirm } from '@/core/prompts';
import { hasContent, hasReport } from '@/visits/state';
import type { VisitFormHandle } from '../controller/VisitFormHandle';
import { visitName } from './visitName';

/** Gives the visit on the form up; asks first when something would be lost. */
export function useDropVisit(f: VisitFormHandle): () => Promise<void> {
  const confirm = useConfirm();
  return async () => {
    const isEmpty = !hasContent(f.s) && !hasReport(f.s);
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
