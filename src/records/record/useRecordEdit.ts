import { useState } from 'react';
import { useClock } from '@/core/clock';
import { useUser } from '@/services/session';
import { type RecordType, useDefs } from '../definitions';
import {
  type Finding,
  formFrom,
  formMoment,
  issues,
  type RecordFormState,
  shownKeys,
  useFieldInputs,
  type Who,
} from '../form';
import type { RecordDetail } from '../RecordDetail';
import { editBody, headKeys } from './editBody';

type Head = Pick<RecordFormState, 'title' | 'kind' | 'note'>;

/** The edit of a stored record: what the user leaves alone follows the record. The head and the fields are given it. */
export function useRecordEdit(record: RecordDetail, type: RecordType) {
  const user = useUser();
  const defs = useDefs();
  const { today, now } = useClock();
  const inputs = useFieldInputs(record.spec, record.values);
  const [head, setHead] = useState<Partial<Head>>({});

  const rep = record.rep && String(record.rep.id);
  const who: Who = { role: user.role, forOther: !!rep && rep !== user.id };
  const form = formFrom(
    type,
    {
      title: record.title ?? '',
      kind: record.kind ?? '',
      note: record.note ?? '',
      day: record.day ?? today,
      time: record.time ?? '',
      end: record.end_time ?? '',
      raw: inputs.raw,
      ...head,
    },
    { today, defs },
  );
  const shown = shownKeys(type, form, today, who);
  // its time and place aren't asked here
  const found = issues(type, form, { today, now, who }).filter(
    ({ key }) => key === 'title' || shown.has(key),
  );
  const moment = formMoment(type, form, today, who);
  const { server } = inputs;

  return {
    type,
    form,
    today,
    who,
    rep: rep ?? undefined,
    moment,
    shown,
    defs,
    server,
    errorFor(key: string) {
      if (server?.key === key) return server.text;
      const isTouched = inputs.touched.has(key) || Object.hasOwn(head, key);
      return isTouched ? found.find((issue) => issue.key === key)?.text : undefined;
    },
    set(patch: Partial<RecordFormState>) {
      setHead((before) => ({ ...before, ...patch }));
      if (server && Object.hasOwn(patch, server.key)) inputs.setServer(undefined);
    },
    inputs,
    head,
    changeOf: inputs.changeOf,
    setUnfinished: inputs.setUnfinished,
    setServer: inputs.setServer,
    /** Whether it has a place for what the server has found. */
    shows: ({ key }: Finding) =>
      shown.has(key) || headKeys(type).some((one) => one === key && one !== 'note'),
    issue: found[0],
    unfinished: inputs.unfinishedIn(shown),
    isChanged: inputs.isChanged || Object.keys(head).length > 0,
    restart() {
      inputs.restart();
      setHead({});
    },
    body: () => editBody(type, record, form, moment ?? 'reported'),
  };
}
