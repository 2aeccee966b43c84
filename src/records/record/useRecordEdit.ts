import { useClock } from '@/core/clock';
import { useTyped } from '@/core/newest';
import { useUser } from '@/services/session';
import { type FieldDef, type RecordType, useDefs, type Values } from '../definitions';
import {
  type Finding,
  formFrom,
  formMoment,
  headOf,
  issues,
  type RecordFormState,
  shownKeys,
  useFieldInputs,
  useFieldNews,
  type Who,
} from '../form';
import type { RecordAnswer, RecordDetail, RecordEdit } from '../RecordDetail';
import { editBody, headKeys } from './editBody';

type Head = Pick<RecordFormState, 'title' | 'kind' | 'note'>;

const storedHead = ({ title, kind, note }: Pick<RecordAnswer, keyof Head>): Head => ({
  title: title ?? '',
  kind: kind ?? '',
  note: note ?? '',
});

/** The head as fields, to be compared together with the record's own. */
const headFields = (list: string | null | undefined): FieldDef[] => [
  { key: 'head title', kind: 'text', label: 'عنوان' },
  { key: 'head kind', kind: 'choice', label: 'نوع', list },
  { key: 'head note', kind: 'text', label: 'یادداشت' },
];

const withHead = (head: Partial<Head>, values: Values | null | undefined): Values => ({
  ...Object.fromEntries(Object.entries(head).map(([key, text]) => [`head ${key}`, text.trim()])),
  ...values,
});

/** The edit of a stored record: what the user leaves alone follows the record. The head and the fields are given it. */
export function useRecordEdit(record: RecordDetail, type: RecordType) {
  const user = useUser();
  const defs = useDefs();
  const { today, now } = useClock();
  const inputs = useFieldInputs(record.spec, record.values);
  const { changed: head, ...typedHead } = useTyped(storedHead(record));
  const all = [...headFields(headOf(type)?.kind_list), ...(record.spec?.fields ?? [])];
  const judge = useFieldNews({ ...record.spec, fields: all }, withHead(storedHead(record), record.values));

  const rep = record.rep && String(record.rep.id);
  const who: Who = { role: user.role, forOther: !!rep && rep !== user.id };
  const form = formFrom(
    type,
    {
      day: record.day ?? today,
      time: record.time ?? '',
      end: record.end_time ?? '',
      raw: inputs.raw,
      ...typedHead.form,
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
    set(patch: Partial<Head>) {
      typedHead.set(patch);
      if (server && Object.hasOwn(patch, server.key)) inputs.setServer(undefined);
    },
    inputs,
    /** What is typed into the head, and how it is put back. */
    head: { typed: head, known: typedHead.known },
    putBack: (left: { typed: Partial<Head>; known: Partial<Head> }) => typedHead.set(left.typed, left.known),
    changeOf: inputs.changeOf,
    setUnfinished: inputs.setUnfinished,
    setServer: inputs.setServer,
    /** Whether it has a place for what the server has found. */
    shows: ({ key }: Finding) =>
      shown.has(key) || headKeys(type).some((one) => one === key && one !== 'note'),
    issue: found[0],
    unfinished: inputs.unfinishedIn(shown),
    isChanged: inputs.isChanged || typedHead.isChanged,
    restart() {
      inputs.restart();
      typedHead.forget();
    },
    /** What the user has changed. Throws where a colleague has changed the same in the record as it is by `now`. */
    bodyFor(now: RecordAnswer): RecordEdit {
      const body = editBody(type, record, form, moment ?? 'reported');
      judge(
        withHead(head, body.values),
        withHead(storedHead(now), now.values),
        withHead(typedHead.known, inputs.known),
      );
      return body;
    },
  };
}
