import { api, path } from '@/core/client';
import { useCloseGuard } from '@/core/navigation';
import { useTellTyped } from '@/core/newest';
import { readNewest, useAction } from '@/core/reads';
import { Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import { RECORD_PATHS } from '@/services/refreshes';
import { UNFINISHED_FA } from '../fields';
import { useRefusal, useWorkOutlivesApp } from '../form';
import { DROPS_FORM, FormOver, SendFooter } from '../form/cards';
import type { RecordAnswer } from '../RecordDetail';
import { ReportFields } from './ReportFields';
import { type StoredReport, useReport } from './useReport';

export interface ReportEditSheetProps extends StoredReport {
  /** The record's id. */
  rid: number;
  /** The report can't be corrected any more; what is typed stays. */
  isOver: boolean;
  onClose: () => void;
  /** Whether something is typed that would be lost with the page. */
  onTyped: (isTyped: boolean) => void;
}

/** Corrects what was reported of something that was held. */
export function ReportEditSheet({ rid, isOver, onClose, onTyped, ...stored }: ReportEditSheetProps) {
  const { spec } = stored;
  const toast = useToast();
  const report = useReport(stored);
  const { inputs, shown, people, issues, unfinished, isChanged, bodyFor } = report;
  const { server } = inputs;
  useWorkOutlivesApp({
    name: `report-${rid}`,
    isReady: true,
    isChanged,
    spec,
    inputs,
    more: report.typed,
    putBack: report.putBack,
  });

  useTellTyped(isChanged, onTyped);

  const address = path('records', rid);
  const save = useAction(
    async () => api.patch<{ message: string }>(address, bodyFor(await readNewest<RecordAnswer>(address))),
    {
      invalidate: RECORD_PATHS,
      refreshWhenUnsure: true,
      onSuccess: ({ message }) => {
        toast(message);
        if (inputs.isOpen()) onClose();
      },
    },
  );
  const onError = useRefusal(inputs);
  const press = () => save.mutate(undefined, { onError });
  const close = useCloseGuard(isChanged, DROPS_FORM, onClose, save.isPending);

  return (
    <Sheet
      open
      onClose={close}
      title="ویرایش گزارش"
      footer={
        <SendFooter
          note={unfinished ? UNFINISHED_FA[unfinished] : (issues[0]?.text ?? server?.text)}
          title="ذخیره گزارش"
          busy={save.isPending}
          disabled={issues.length > 0 || unfinished !== undefined || isOver}
          onPress={press}
        />
      }
    >
      {isOver && !save.isPending && <FormOver />}
      <T v="small" muted>
        گزارش تا پایان روز پس از برگزاری ویرایش می‌شود؛ آنچه پیش از برگزاری تعیین شده بود همان می‌ماند.
      </T>
      <ReportFields
        spec={spec}
        inputs={inputs}
        shown={shown}
        wrong={(key) => issues.find((issue) => issue.key === key)?.text}
        people={people}
        sending={save.isPending}
      />
      {shown.size === 0 && !people && <T>این رویداد گزارشی برای ویرایش ندارد.</T>}
    </Sheet>
  );
}
