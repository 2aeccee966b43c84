import { api, path } from '@/core/client';
import { useCloseGuard } from '@/core/navigation';
import { useAction } from '@/core/reads';
import { Sheet } from '@/core/sheets';
import { errorText } from '@/core/status';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import { RECORD_PATHS } from '@/services/refreshes';
import { UNFINISHED_FA } from '../fields';
import { findingOf, useWorkOutlivesApp } from '../form';
import { DROPS_FORM, SendFooter } from '../form/cards';
import type { RecordEdit } from '../RecordDetail';
import { ReportFields } from './ReportFields';
import { type StoredReport, useReport } from './useReport';

export interface ReportEditSheetProps extends StoredReport {
  /** The record's id. */
  rid: number;
  onClose: () => void;
}

/** Corrects what was reported of something that was held. */
export function ReportEditSheet({ rid, onClose, ...stored }: ReportEditSheetProps) {
  const { spec } = stored;
  const toast = useToast();
  const report = useReport(stored);
  const { inputs, shown, people, issues, unfinished, isChanged, body } = report;
  const { server } = inputs;
  useWorkOutlivesApp({
    name: `report-${rid}`,
    isReady: true,
    ...{ isChanged, spec, inputs },
    more: report.typed,
    putBack: report.putBack,
  });

  const save = useAction((edit: RecordEdit) => api.patch<{ message: string }>(path('records', rid), edit), {
    invalidate: RECORD_PATHS,
    refreshWhenUnsure: true,
    onSuccess: ({ message }) => {
      toast(message);
      if (inputs.isOpen()) onClose();
    },
  });
  const press = () =>
    save.mutate(body(), {
      onError: (error) => {
        const finding = findingOf(error);
        if (finding && inputs.isOpen()) inputs.setServer(finding);
        else toast(errorText(error), 'red');
      },
    });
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
          disabled={issues.length > 0 || unfinished !== undefined}
          onPress={press}
        />
      }
    >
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
