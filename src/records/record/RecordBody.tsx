import { useState } from 'react';
import { Button } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { Row } from '@/core/layout';
import { useCloseGuard, useLeaveGuard } from '@/core/navigation';
import { type TellTyped, useTellTyped } from '@/core/newest';
import { useReasonPrompt } from '@/core/prompts';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { AiRuns } from '../ai';
import { liveFields, type RecordType } from '../definitions';
import { type Finding, findingOf, headOf, useFieldInputs, useLostAnswer, useWorkOutlivesApp } from '../form';
import { DROPS_FORM } from '../form/cards';
import type { RecordDetail } from '../RecordDetail';
import { reportValues } from '../report/holdAsks';
import { ReportEditSheet } from '../report/ReportEditSheet';
import { tickShows } from '../report/tickAsks';
import { EditCard } from './EditCard';
import { InfoCard } from './InfoCard';
import { SummaryCard } from './SummaryCard';
import { TickCard } from './TickCard';
import { useRecordChanges } from './useRecordChanges';
import { useRecordEdit } from './useRecordEdit';

interface RecordBodyProps {
  record: RecordDetail;
  type: RecordType;
  /** Whether something is typed that would be lost with the page. */
  onTyped: TellTyped;
}

/** A record, and what the viewer may do with it. */
export function RecordBody({ record, type, onTyped }: RecordBodyProps) {
  const { id, spec, values, state, can } = record;
  const { c } = useTheme();
  const fail = useFailToast();
  const [open, setOpen] = useState<'edit' | 'report'>();
  const edit = useRecordEdit(record, type);
  const report = useFieldInputs(spec, reportValues(spec, values));
  const { ask, node } = useReasonPrompt();
  // each takes along only what it has saved
  const { save, tick, cancel, restore } = useRecordChanges(id, ask, {
    onSaved() {
      edit.restart();
      setOpen(undefined);
    },
    onTicked: report.restart,
  });

  // one change at a time: the next begins from what the last has made
  const isChanging = [save, tick, cancel, restore].some(({ isPending }) => isPending);
  const editing = open === 'edit';
  const hasEdit = editing && edit.isChanged;
  const hasReport = report.isChanged;
  const hasFields = liveFields(spec).length > 0;
  const mayEdit = can.edit && (hasFields || headOf(type) !== undefined);
  useWorkOutlivesApp({
    name: `edit-${id}`,
    isReady: !!mayEdit,
    isChanged: hasEdit,
    // an edit that was closed isn't opened again for a file that failed there
    spec: editing ? spec : undefined,
    inputs: edit.inputs,
    more: edit.head,
    putBack(head) {
      edit.putBack(head);
      setOpen('edit');
    },
  });
  useWorkOutlivesApp({
    name: `tick-${id}`,
    isReady: !!can.tick,
    isChanged: hasReport,
    spec,
    inputs: report,
  });
  const isTyped = hasEdit || hasReport;
  useLeaveGuard(isTyped, DROPS_FORM, { saving: save.isPending || tick.isPending });
  useTellTyped(isTyped, onTyped);
  const dropReport = useCloseGuard(hasReport, DROPS_FORM, report.restart);
  const lostTick = useLostAnswer(report, state === 'done', report.restart);

  /** Puts a refusal under the field that it is about, where that is shown. */
  const refused = (shows?: (finding: Finding) => boolean, show?: (finding: Finding) => void) => ({
    onError(error: unknown, input: unknown, mayBeMade: boolean) {
      const finding = findingOf(error);
      if (finding && shows?.(finding)) show?.(finding);
      else fail(error, input, mayBeMade);
    },
  });

  return (
    <>
      <SummaryCard record={record} />
      {editing && (
        <EditCard
          edit={edit}
          saving={save.isPending}
          isOver={!mayEdit && !save.isPending}
          onSave={() => save.mutate(edit.bodyFor, refused(edit.shows, edit.setServer))}
          onClose={() => setOpen(undefined)}
        />
      )}
      {!editing && hasFields && <InfoCard record={record} />}
      <AiRuns rid={id} hidden={editing} />
      {/* its own tick is over too, once the page shows it */}
      {!editing && (can.tick || (hasReport && !tick.isPending)) && (
        <TickCard
          spec={spec}
          values={values}
          inputs={report}
          rep={edit.who.forOther ? edit.rep : undefined}
          ticking={tick.isPending}
          onClose={can.tick ? undefined : dropReport}
          onTick={(filled) => {
            const { onError } = refused(
              (finding) => tickShows(spec, values, report, finding),
              report.setServer,
            );
            tick.mutate(filled, {
              onError(error, input, mayBeMade) {
                if (mayBeMade) lostTick();
                onError(error, input, mayBeMade);
              },
            });
          }}
        />
      )}
      {!editing && (can.report || mayEdit || can.cancel || can.restore) && (
        <Row wrap>
          {can.report && (
            <Button
              icon="pencil-outline"
              title="ویرایش گزارش"
              disabled={isChanging}
              onPress={() => setOpen('report')}
            />
          )}
          {mayEdit && (
            <Button
              icon="pencil-outline"
              title="ویرایش"
              disabled={isChanging}
              onPress={() => setOpen('edit')}
            />
          )}
          {can.cancel && (
            <Button
              kind="danger"
              title="لغو این برنامه"
              busy={cancel.isPending}
              disabled={isChanging}
              onPress={() => cancel.mutate(undefined, refused())}
            />
          )}
          {can.restore && (
            <Button
              title="بازگردانی به برنامه"
              busy={restore.isPending}
              disabled={isChanging}
              onPress={() => restore.mutate(undefined, refused())}
            />
          )}
        </Row>
      )}
      {state === 'missed' && !can.tick && (
        <T v="small" color={c.red}>
          روز این مورد گذشت و انجام‌شده ثبت نشد.
        </T>
      )}
      {open === 'report' && (
        <ReportEditSheet
          rid={id}
          spec={spec}
          values={values}
          attendance={record.attendance}
          isOver={!can.report}
          onClose={() => setOpen(undefined)}
          onTyped={(isTyped) => onTyped(isTyped, 'report')}
        />
      )}
      {node}
    </>
  );
}
