import { useEffect, useEffectEvent, useState } from 'react';
import { sessionNumber } from '@/core/client';
import { useOneAtATime } from '@/core/controls';
import { fa, jdate } from '@/core/format';
import { rows } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { Stale } from '@/core/status';
import { space } from '@/core/theme';
import { useFormOutlivesApp, useFormType, useRecordForm, useSendRecord } from '@/records/form';
import { RecordFooter, RecordForm, SendFooter } from '@/records/form/cards';
import { TypeGrid } from '@/records/looks';
import type { PlanOps } from '../plans';
import { useCompanion } from '../plans/companions';
import { useCenterDoctors } from './CenterDoctors';
import { chosenOf } from './chosen';
import { PlanFields } from './PlanFields';
import { bulkPayload, centerOf, EMPTY, type PlanForm, planPayload } from './planForm';
import type { Tile } from './tiles';

interface AddSheetProps {
  open: boolean;
  /** Opens it again: a record that was sent from it came back. */
  onOpen: () => void;
  onClose: () => void;
  day: string;
  ops: PlanOps;
  tiles: readonly Tile[];
  /** The chosen tile. */
  code: string;
  onPick: (code: string) => void;
}

/**
 * What certainly wasn't added, by session, rep and day: its user may have gone on to another day by then. What may have
 * been added would stand there twice.
 */
const unmade = new Map<string, { code: string; form: PlanForm; who?: string | number | null }>();

/** All that is filled in for one day of one rep. It stays while the sheet is closed. */
export function AddSheet({ open, onOpen, onClose, day, ops, tiles, code, onPick }: AddSheetProps) {
  const type = useFormType(code);
  const chosen = chosenOf(code, type);
  const opening = useOpening(open);
  const name = `${sessionNumber()} ${ops.rep} ${day}`;
  const [form, setForm] = useState(EMPTY);
  const companion = useCompanion({ rep: ops.rep, enabled: open && chosen.isDouble });
  const record = useRecordForm(chosen.record, { day, rep: ops.rep });
  const putBack = useEffectEvent(() => {
    // a record that was begun meanwhile would go with its tile: it comes first
    if (record.isChanged) return undefined;
    const left = unmade.get(name);
    if (left && form === EMPTY) {
      // the company may have given that kind up since
      if (tiles.some((tile) => tile.code === left.code)) onPick(left.code);
      setForm(left.form);
      if (left.who !== undefined) companion.choose(left.who);
    }
    // once its user has had it before him, it goes with the day like all that is filled in
    return () => void unmade.delete(name);
  });
  useEffect(() => (open ? putBack() : undefined), [open]);
  const center = centerOf(form, chosen);
  const centerRead = useCenterDoctors(open ? center : undefined, day, ops.rep);
  // what can't be seen any more isn't sent, nor who has come into the plan since
  const doctors = rows(centerRead.data?.rows)
    .filter(({ ref, planned }) => !planned && form.doctors.includes(ref))
    .map(({ ref }) => ref);

  const { send, busy: isSending } = useSendRecord();
  useFormOutlivesApp(record, open);
  const [isSaving, run] = useOneAtATime();
  const isBusy = isSending || isSaving;

  const close = () => {
    if (opening.isOpen()) onClose();
  };

  const finish = () => {
    record.reset();
    setForm(EMPTY);
    companion.clear();
    close();
  };

  const sendRecord = async () => {
    if (await send(record)) finish();
    else if (record.isOpen() && !opening.isOpen()) onOpen();
  };

  const save = () =>
    run(async () => {
      const who = companion.value;
      const left = { code, form, ...(companion.isChosen && { who }) };
      const told = { onUnmade: () => unmade.set(name, left) };
      const reply = await (doctors.length > 0
        ? ops.run(ops.bulk, bulkPayload(form, doctors, chosen, day, who), told)
        : ops.run(ops.add, planPayload(form, chosen, day, who), told));
      if (reply) finish();
    });

  const isComplete = chosen.needsCustomer ? !!form.customer : !type;
  const footer = chosen.record ? (
    <RecordFooter s={record} busy={isBusy} onSend={sendRecord} />
  ) : (
    <SendFooter
      note={chosen.needsCustomer && !form.customer ? 'برای ثبت، مشتری را انتخاب کنید.' : undefined}
      title={doctors.length > 0 ? `افزودن ${fa(doctors.length)} پزشک به برنامه` : 'ثبت در برنامه'}
      busy={isBusy || (chosen.isDouble && companion.isWaiting)}
      disabled={!isComplete}
      onPress={save}
    />
  );
  return (
    <Sheet open={open} onClose={onClose} title={`افزودن به برنامه | ${jdate(day, true)}`} footer={footer}>
      <Stale on={isBusy} gap={space.s4}>
        <TypeGrid items={tiles} value={code} onPick={onPick} />
        {chosen.record ? (
          <RecordForm s={record} fixedDay />
        ) : (
          <PlanFields
            form={form}
            onChange={(change) => setForm((before) => ({ ...before, ...change(before) }))}
            chosen={chosen}
            centerRead={center ? centerRead : undefined}
            companion={companion}
          />
        )}
      </Stale>
    </Sheet>
  );
}
