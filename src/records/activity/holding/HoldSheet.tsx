import { Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import type { TypeSpec } from '@/records/definitions';
import { UNFINISHED_FA } from '@/records/fields';
import type { FieldInputs } from '@/records/form';
import { FormOver, SendFooter } from '@/records/form/cards';
import type { holdAsks } from '@/records/report/holdAsks';
import { ReportFields } from '@/records/report/ReportFields';
import type { useAttendance } from '@/records/report/useAttendance';

interface HoldSheetProps {
  open: boolean;
  onClose: () => void;
  spec: TypeSpec;
  inputs: FieldInputs;
  asks: ReturnType<typeof holdAsks>;
  attendance: ReturnType<typeof useAttendance>;
  busy: boolean;
  /** The event can't be held any more. */
  isOver: boolean;
  onHold: () => void;
}

/** What an event asks before it counts as held. */
export function HoldSheet(props: HoldSheetProps) {
  const { open, onClose, spec, inputs, asks, attendance, busy, isOver, onHold } = props;
  const { server } = inputs;
  const shown = new Set(asks.fields.map(({ key }) => key));
  const unfinished = inputs.unfinishedIn(shown);
  const isReady = asks.isComplete && !attendance?.issue && !unfinished;
  const note = unfinished
    ? UNFINISHED_FA[unfinished]
    : (server?.text ?? (isReady ? undefined : (attendance?.issue?.text ?? 'فیلد‌های اجباری را پر کنید.')));

  return (
    <Sheet
      open={open}
      onClose={onClose}
      title="پیش از «برگزار شد»"
      footer={
        <SendFooter
          note={note}
          title="برگزار شد"
          busy={busy}
          disabled={!isReady || isOver}
          onPress={onHold}
        />
      }
    >
      {isOver && <FormOver />}
      {asks.fields.length > 0 && (
        <T v="label">{asks.isNeeded ? 'اینها برای «برگزار شد» لازم است:' : 'گزارش برگزاری:'}</T>
      )}
      <ReportFields
        spec={spec}
        inputs={inputs}
        shown={shown}
        wrong={(key) => asks.bad[key]}
        people={attendance}
        sending={busy}
      />
    </Sheet>
  );
}
