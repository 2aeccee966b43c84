import { Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import { AttendanceEditor } from '@/records/attendance';
import { SendFooter } from '@/records/cards';
import { type TypeSpec, useDefs } from '@/records/definitions';
import { UNFINISHED_FA } from '@/records/fields';
import type { FieldInputs } from '@/records/form';
import { FieldList } from '@/records/inputs';
import type { holdAsks } from './holdAsks';
import type { useAttendance } from './useAttendance';

interface HoldSheetProps {
  open: boolean;
  onClose: () => void;
  spec: TypeSpec;
  inputs: FieldInputs;
  asks: ReturnType<typeof holdAsks>;
  attendance: ReturnType<typeof useAttendance>;
  busy: boolean;
  onHold: () => void;
}

/** What an event asks before it counts as held. */
export function HoldSheet(props: HoldSheetProps) {
  const { open, onClose, spec, inputs, asks, attendance, busy, onHold } = props;
  const defs = useDefs();
  const { server } = inputs;
  const shown = new Set(asks.fields.map(({ key }) => key));
  const unfinished = inputs.unfinishedIn(shown);
  const isReady = asks.isComplete && !attendance?.issue && !unfinished;
  const note = unfinished
    ? UNFINISHED_FA[unfinished]
    : (server?.text ?? (isReady ? undefined : (attendance?.issue?.text ?? 'فیلد‌های اجباری را پر کنید.')));
  const errorFor = (key: string) => (server?.key === key ? server.text : asks.bad[key]);
  const attendanceError = server?.key === 'attendance' ? server.text : undefined;
  /** What the server had found there is answered by a change. */
  const answered = () => {
    if (attendanceError) inputs.setServer(undefined);
  };

  return (
    <Sheet
      open={open}
      onClose={onClose}
      title="پیش از «برگزار شد»"
      footer={<SendFooter note={note} title="برگزار شد" busy={busy} disabled={!isReady} onPress={onHold} />}
    >
      {asks.fields.length > 0 && (
        <T v="label">{asks.isNeeded ? 'اینها برای «برگزار شد» لازم است:' : 'گزارش برگزاری:'}</T>
      )}
      <FieldList
        spec={spec}
        raw={inputs.raw}
        shown={shown}
        need
        changeOf={inputs.changeOf}
        setUnfinished={inputs.setUnfinished}
        errorFor={errorFor}
        defs={defs}
      />
      {attendance && (
        <AttendanceEditor
          cfg={attendance.cfg}
          marks
          fixedInvited
          rows={attendance.rows}
          onChange={(rows) => {
            attendance.setRows(rows);
            answered();
          }}
          others={attendance.others}
          onOthers={(others) => {
            attendance.setOthers(others);
            answered();
          }}
          error={attendanceError}
        />
      )}
    </Sheet>
  );
}
