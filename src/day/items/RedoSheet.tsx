import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { jdate } from '@/core/format';
import { Sheet } from '@/core/sheets';
import { T } from '@/core/text';
import { typeDef, useDefs } from '@/records/definitions';
import { TimeSelect } from '@/services/selects';
import type { PlanEntry } from '../PlanEntry';
import type { PlanOps } from '../plans';
import { DaySelect } from './PlanSheet';
import { redoPayload } from './redoPayload';
import { useWhen } from './useWhen';

interface RedoSheetProps {
  open: boolean;
  onClose: () => void;
  p: PlanEntry;
  moveDays: readonly string[];
  ops: PlanOps;
}

/** Plans a missed visit again. The missed one stays where it is. */
export function RedoSheet({ open, onClose, p, moveDays, ops }: RedoSheetProps) {
  const today = useToday();
  const defs = useDefs();
  const when = useWhen(p, moveDays, moveDays[0] ?? today);
  const save = () => {
    onClose();
    return ops.run(
      ops.add,
      redoPayload(p, when, (code) => !!typeDef(defs, code)),
    );
  };
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={`برنامه‌ریزی دوباره | ${p.label}`}
      footer={<Button kind="primary" title="افزودن به برنامه این روز" onPress={save} />}
    >
      <T>
        {`ویزیت ${jdate(p.date, true)} انجام نشد و در برنامه همان روز می‌ماند؛ برای ویزیت دوباره روزی را انتخاب کنید.`}
      </T>
      <DaySelect when={when} moveDays={moveDays} />
      <TimeSelect label="ساعت قرار (اختیاری)" value={when.time} onChange={when.setTime} />
    </Sheet>
  );
}
