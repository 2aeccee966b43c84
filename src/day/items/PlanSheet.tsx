import { useState } from 'react';
import { View } from 'react-native';
import { Button, Select } from '@/core/controls';
import { hm, jdate } from '@/core/format';
import { Sheet, useOpening } from '@/core/sheets';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { TimeSelect } from '@/services/selects';
import type { PlanEntry } from '../PlanEntry';
import type { PlanOps } from '../plans';
import { beginCancel } from '../plans';
import { KindPart } from './KindPart';
import { isVisit } from './offers';
import { useWhen, type When } from './useWhen';

interface PlanSheetProps {
  open: boolean;
  onClose: () => void;
  p: PlanEntry;
  canMove: boolean;
  moveDays: readonly string[];
  ops: PlanOps;
}

/** Moves an item, changes its kind, and takes it out of the plan or puts it back. */
export function PlanSheet({ open, onClose, moveDays, ops, ...now }: PlanSheetProps) {
  const { count } = useOpening(open);
  // as it was opened: were a colleague quicker, "cancel" would turn into "put back" under the thumb
  const [seen, setSeen] = useState({ count, ...now });
  if (seen.count !== count) setSeen({ count, ...now });
  const { p, canMove } = seen;
  const when = useWhen(p, moveDays, moveDays.includes(p.date) ? p.date : (moveDays[0] ?? p.date));
  const isLocked = !!p.week_locked;
  const isCancelled = p.state === 'cancelled';

  const move = () => {
    onClose();
    // without a word about the time it stays, also one that somebody has set meanwhile
    const time = when.isTimeChosen ? when.time : undefined;
    return ops.run(ops.move, { item: p, date: when.day, time });
  };
  const cancel = async () => {
    onClose();
    const end = beginCancel(p.id);
    // when it stays in the plan, its visit can be begun at once
    if (!(await ops.run(ops.cancel, p, { onEnd: end }))) end();
  };

  return (
    <Sheet question open={open} onClose={onClose} title={p.time ? `${p.label}  ${hm(p.time)}` : p.label}>
      <View style={{ gap: space.s5 }}>
        {canMove && <MovePart when={when} moveDays={moveDays} isLocked={isLocked} onMove={move} />}
        {canMove && isVisit(p) && (
          <KindPart key={count} p={p} isLocked={isLocked} ops={ops} onClose={onClose} />
        )}
        {isCancelled ? (
          <Button title="بازگردانی به برنامه" icon="undo-variant" onPress={cancel} />
        ) : (
          <View style={{ gap: space.s2 }}>
            {canMove && <T v="label">لغو</T>}
            {isLocked && (
              <T v="small" muted>
                هفته قفل است؛ علت لغو پرسیده می‌شود.
              </T>
            )}
            <Button kind="danger" title={isLocked ? 'ثبت لغو' : 'لغو این برنامه'} onPress={cancel} />
          </View>
        )}
      </View>
    </Sheet>
  );
}

interface MovePartProps {
  when: When;
  moveDays: readonly string[];
  isLocked: boolean;
  onMove: () => void;
}

function MovePart({ when, moveDays, isLocked, onMove }: MovePartProps) {
  return (
    <View style={{ gap: space.s2 }}>
      <T v="label">جابه‌جایی</T>
      <DaySelect when={when} moveDays={moveDays} />
      <TimeSelect label="ساعت قرار (اختیاری)" value={when.time} onChange={when.setTime} />
      <T v="small" muted>
        فقط برای قرار با ساعت معین؛ بقیه ویزیت‌های روز ساعت ندارند و ترتیبشان را خودتان می‌چینید.
      </T>
      {isLocked && (
        <T v="small" muted>
          این هفته قفل است؛ پس از ثبت، علت جابه‌جایی پرسیده می‌شود و برای مدیر ثبت می‌شود.
        </T>
      )}
      <Button kind="primary" title="ثبت جابه‌جایی" onPress={onMove} />
    </View>
  );
}

/** Where an item can go. A day that isn't among them is only shown. */
export function DaySelect({ when, moveDays }: Pick<MovePartProps, 'when' | 'moveDays'>) {
  const days = moveDays.includes(when.day) ? moveDays : [when.day, ...moveDays];
  return (
    <Select
      label="روز"
      value={when.day}
      options={days.map((day) => ({ value: day, label: jdate(day, true) }))}
      onChange={when.setDay}
    />
  );
}
