import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { path } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { Row } from '@/core/layout';
import { useCloseGuard, useLeaveGuard } from '@/core/navigation';
import { useTellTyped } from '@/core/newest';
import { useReasonPrompt } from '@/core/prompts';
import { type ApiRead, readAnew, readNewest } from '@/core/reads';
import { Stale } from '@/core/status';
import { T } from '@/core/text';
import { liveFields } from '@/records/definitions';
import { useFieldInputs, useLostAnswer, useWorkOutlivesApp } from '@/records/form';
import { DROPS_FORM, FormOver } from '@/records/form/cards';
import type { RecordAnswer } from '@/records/RecordDetail';
import { holdAsks, reportValues } from '@/records/report/holdAsks';
import { useAttendance } from '@/records/report/useAttendance';
import type { EventRecord } from '../types';
import { HoldSheet } from './HoldSheet';
import { holdHint } from './holdHint';
import { useHold } from './useHold';

interface HoldFormProps {
  event: EventRecord;
  /** Its record; events without a type have none. */
  detail: ApiRead<RecordAnswer>;
  /** The event can't be held any more; the form stays for what is typed in it. */
  isOver: boolean;
  isHeld: boolean;
  onTyped: (isTyped: boolean) => void;
}

const NONE = {};

/** With it a rep says that an event was held, and writes its report. */
export function HoldForm({ event, detail, isOver, isHeld, onTyped }: HoldFormProps) {
  const { id, kind, of, takes_location } = event;
  const [result, setResult] = useState('');
  const [isOpen, setOpen] = useState(false);
  const navigation = useNavigation();
  const { ask, node } = useReasonPrompt();

  const record = of ? detail.data : undefined;
  const { spec } = record ?? {};
  const inputs = useFieldInputs(spec, reportValues(spec, record?.values ?? NONE));
  const attendance = useAttendance(spec, record?.attendance);
  const asks = holdAsks(spec, record?.values ?? NONE, { ...inputs, result, refused: inputs.server?.key });

  const isLoading = !!of && detail.isPending;
  const asksResult =
    kind === 'nf' &&
    !isLoading &&
    (!spec || liveFields(spec).some(({ key }) => key === 'result')) &&
    !asks.fields.some(({ key }) => key === 'result');

  const isTyped = !!result.trim() || inputs.isChanged || !!attendance?.isChanged;
  useTellTyped(isTyped, onTyped);
  useWorkOutlivesApp({
    name: `hold-${id}`,
    isReady: !of || !!record,
    isChanged: isTyped,
    spec,
    inputs,
    more: { result, isOpen, people: attendance?.typed },
    putBack(more, hasFiles) {
      setResult(more.result);
      if (more.people) attendance?.putBack(more.people);
      setOpen(more.isOpen || hasFiles);
    },
  });
  const [busy, hold] = useHold({
    id,
    takesLocation: takes_location !== false,
    ask,
    onRefusal: async (finding) => {
      // what is asked may have changed with the type, or by what a colleague filled in
      const newest = of ? await readAnew<RecordAnswer>(path('records', id)) : undefined;
      const canShow =
        finding.key === 'attendance'
          ? !!newest?.attendance
          : liveFields(newest?.spec).some(({ key }) => key === finding.key);
      if (!canShow || !navigation.isFocused()) return false;
      inputs.setServer(finding);
      setOpen(true);
      return true;
    },
    onHeld: () => {
      letGo();
      empty();
    },
    onUnsure: () => lost(),
  });
  const empty = () => {
    setOpen(false);
    setResult('');
    inputs.restart();
    attendance?.putBack({ others: '' });
  };
  const lost = useLostAnswer(inputs, isHeld, empty, [result, attendance?.typed]);
  const close = useCloseGuard(isTyped, DROPS_FORM, empty);
  const letGo = useLeaveGuard(isTyped, DROPS_FORM, { saving: busy });
  const send = () => {
    hold(async () => {
      // the people go out as a whole list, which a colleague may have changed
      const now = attendance && (await readNewest<RecordAnswer>(path('records', id)));
      return { result: result.trim(), values: asks.values, ...attendance?.body(now?.attendance) };
    });
  };

  const hasSheet = asks.fields.length > 0 || !!attendance;
  // its own holding is over too, once the page shows it
  if (isOver && busy) return node;
  return (
    <>
      {isOver ? (
        <FormOver />
      ) : (
        <T v="small" muted>
          {holdHint(event)}
        </T>
      )}
      {asksResult && (
        <Stale on={busy}>
          <Field label="نتیجه (اختیاری)" multiline maxLength={2000} value={result} onChangeText={setResult} />
        </Stale>
      )}
      {isOver ? (
        <Row wrap>
          {hasSheet && <Button title="دیدن گزارش نیمه‌کاره" onPress={() => setOpen(true)} />}
          <Button kind="ghost" title="بستن فرم" onPress={close} />
        </Row>
      ) : (
        <Button
          kind="primary"
          icon={takes_location === false ? 'check-circle' : 'map-marker-check'}
          title="برگزار شد"
          busy={busy || isLoading}
          onPress={() => (hasSheet ? setOpen(true) : send())}
        />
      )}
      {spec && (
        <HoldSheet
          open={isOpen}
          onClose={() => setOpen(false)}
          spec={spec}
          inputs={inputs}
          asks={asks}
          attendance={attendance}
          busy={busy}
          isOver={isOver}
          onHold={send}
        />
      )}
      {node}
    </>
  );
}
