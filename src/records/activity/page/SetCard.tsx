import { useState } from 'react';
import { Button } from '@/core/controls';
import { fa, hm, jdate } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { Facts } from '@/records/facts';
import { isPlaced } from '../isPlaced';
import type { EventRecord, EventSet } from '../types';
import { SetSheet } from './SetSheet';

function timeText({ window, time, end_time, whole_day }: EventSet, date: EventRecord['date']): string {
  if (window) {
    const times = `${time ? fa(time) : ''}${end_time ? ` تا ${fa(end_time)}` : ''}`;
    return `${times} (پذیرفته از ${window})`;
  }
  return whole_day && date ? `${jdate(date, true)}، بدون ساعت (در همان روز پذیرفته است)` : '';
}

const placeText = ({ place, measured }: EventSet) =>
  place ? place + (measured ? '' : ' (موقعیت دقیقی ندارد؛ فاصله سنجیده نمی‌شود)') : '';

interface SetCardProps {
  event: EventRecord;
  /** Whether another time or place is typed that would be lost with the page. */
  onTyped: (isTyped: boolean) => void;
}

/** When and where an event is to be held. */
export function SetCard({ event, onTyped }: SetCardProps) {
  const { c } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const { set, can_set, date } = event;
  if (!set && !can_set && !isOpen) return null;

  const placed = isPlaced(event);
  const changed = set?.rep_changed_at;
  return (
    <Card>
      <CardHeader
        title={placed && (!set || set.place) ? 'زمان و مکان تعیین‌شده' : 'زمان تعیین‌شده'}
        end={can_set && <Button small title={set ? 'تغییر' : 'تعیین'} onPress={() => setOpen(true)} />}
      />
      {set ? (
        <Facts
          rows={[
            ['زمان', timeText(set, date)],
            ['مکان', placeText(set)],
            ['تعیین‌کننده', set.by],
            [
              'تغییر پس از تأیید',
              changed && (
                <T v="small" color={c.amber}>{`مدرپ ${jdate(changed)} ساعت ${hm(changed)} تغییر داد`}</T>
              ),
            ],
          ]}
        />
      ) : (
        <T v="small" muted>
          {placed ? 'زمان و مکانی تعیین نشده است؛ «برگزار شد» بدون سنجش ثبت می‌شود.' : 'زمانی تعیین نشده است.'}
        </T>
      )}
      {isOpen && <SetSheet event={event} onClose={() => setOpen(false)} onTyped={onTyped} />}
    </Card>
  );
}
