import { useState } from 'react';
import { View } from 'react-native';
import { useToday } from '@/core/clock';
import { Button, Chip, Chips, Select } from '@/core/controls';
import { TickRow } from '@/core/data';
import { fa, jdate } from '@/core/format';
import { rows, useApi, withFigures } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { QueryView, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { LOCKED_NOTE, PER_DAY, type PlanOps, weekStarted } from '../plans';
import type { DayPreview } from './DayPreview';
import { useTicks } from './useTicks';

/** Stands for the doctors whose city isn't known. */
const NO_CITY = '-';

/** The most that the select offers. */
const MOST = 12;

export interface DayPreviewSheetProps {
  onClose: () => void;
  day: string;
  ops: PlanOps;
  /** The day's week has begun; by the calendar, if not given. */
  locked?: boolean | null;
}

/** Fills a day with visits that the server proposes. It is only there while it is open. */
export function DayPreviewSheet({ onClose, day, ops, locked }: DayPreviewSheetProps) {
  const today = useToday();
  const opening = useOpening();
  const [city, setCity] = useState<string>();
  const read = useApi<DayPreview>(
    '/plans/auto/preview',
    { d: day, n: PER_DAY, city, rep: ops.rep },
    { onOpen: 'wait', keepPrevious: true },
  );
  const current = read.isPrevious ? undefined : read.data;
  const ticks = useTicks(city ?? '', current);
  const isBusy = ops.autoDay.isPending;

  const save = async () => {
    const { ids } = ticks;
    const reply = await ops.run(ops.autoDay, { date: day, ids, city: current?.city ?? null });
    if (reply && opening.isOpen()) onClose();
  };

  return (
    <Sheet
      open
      onClose={onClose}
      title={`برنامه پیشنهادی | ${jdate(day, true)}`}
      footer={
        rows(current?.items).length > 0 && (
          <Button
            kind="primary"
            icon="plus"
            title={`افزودن ${fa(ticks.ids.length)} ویزیت به برنامه`}
            busy={isBusy}
            disabled={ticks.ids.length === 0}
            onPress={save}
          />
        )
      }
    >
      <Stale on={isBusy} gap={space.s3}>
        <QueryView
          q={read}
          controls={(latest) => (
            <Cities preview={latest} chosen={city ?? latest?.city ?? NO_CITY} onChoose={setCity} />
          )}
        >
          {(preview) => (
            <Proposal
              preview={preview}
              ticks={ticks}
              isForOther={ops.rep !== null}
              isLocked={locked ?? weekStarted(day, today)}
            />
          )}
        </QueryView>
      </Stale>
    </Sheet>
  );
}

interface CitiesProps {
  preview: DayPreview | undefined;
  chosen: string;
  onChoose: (city: string) => void;
}

function Cities({ preview, chosen, onChoose }: CitiesProps) {
  const cities = rows(preview?.cities);
  if (cities.length > 1)
    return (
      <View style={{ gap: space.s2 }}>
        <T v="label">شهر این روز</T>
        <Chips>
          {cities.map(({ city, n }) => (
            <Chip
              key={city || NO_CITY}
              label={city || 'شهر نامشخص'}
              n={n}
              on={(city || NO_CITY) === chosen}
              onPress={() => onChoose(city || NO_CITY)}
            />
          ))}
        </Chips>
      </View>
    );
  return preview?.city ? <T muted>{`ویزیت‌های این روز در ${preview.city}`}</T> : null;
}

interface ProposalProps {
  preview: DayPreview;
  ticks: ReturnType<typeof useTicks>;
  /** A manager plans for a rep. */
  isForOther: boolean;
  isLocked: boolean;
}

function Proposal({ preview, ticks, isForOther, isLocked }: ProposalProps) {
  const { c } = useTheme();
  const doctors = rows(preview.items);
  const { have, n, empty } = withFigures(preview, ['have', 'n']);
  if (doctors.length === 0) return <T muted>{empty || 'پزشکی برای پیشنهاد در این روز نیست.'}</T>;
  const counts = Array.from({ length: Math.min(doctors.length, MOST) }, (_, at) => at + 1);
  const note = [
    'ویزیت‌ها بدون ساعت اضافه می‌شوند؛ ترتیب روز را خودتان با «ترتیب روز» بچینید.',
    isForOther && 'به مدرپ اعلان می‌رود.',
    isLocked && LOCKED_NOTE,
  ];
  return (
    <View style={{ gap: space.s3 }}>
      <Select
        label="چند ویزیت اضافه شود؟"
        placeholder="—"
        value={ticks.count}
        options={counts.map((count) => ({ value: count, label: fa(count) }))}
        onChange={ticks.takeFirst}
      />
      {!!have &&
        (n ? (
          <T v="small" muted>{`این روز از پیش ${fa(have)} ویزیت در برنامه دارد.`}</T>
        ) : (
          <T v="small" color={c.amber}>
            {`این روز از پیش ${fa(have)} ویزیت در برنامه دارد و پر است؛ پیشنهادی تیک نخورده است. اگر ویزیت بیشتری می‌خواهید، خودتان انتخاب کنید.`}
          </T>
        ))}
      <View>
        {doctors.map(({ id, title, specialty_fa, reason }) => (
          <TickRow
            key={id}
            id={id}
            title={title}
            sub={specialty_fa}
            meta={reason}
            on={ticks.isOn(id)}
            onToggle={ticks.toggle}
          />
        ))}
      </View>
      <T v="small" muted>
        {note.filter(Boolean).join(' ')}
      </T>
    </View>
  );
}
