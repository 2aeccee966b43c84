import { FieldList } from '@/records/fields/inputs';
import { needsValues, optionalAt } from '../moments';
import type { RecordFormHandle } from '../types';

type Fields = Pick<
  RecordFormHandle,
  | 'type'
  | 'form'
  | 'today'
  | 'who'
  | 'rep'
  | 'moment'
  | 'shown'
  | 'defs'
  | 'errorFor'
  | 'server'
  | 'changeOf'
  | 'setUnfinished'
>;

/** The fields of the type. */
export function FieldsCard({ s }: { s: Fields }) {
  const { type, form, today, who, moment } = s;
  if (!type || !form) return null;
  return (
    <FieldList
      spec={type.spec}
      raw={form.raw}
      shown={s.shown}
      need={needsValues(type, form, today, who)}
      optional={optionalAt(type.spec, moment)}
      changeOf={s.changeOf}
      setUnfinished={s.setUnfinished}
      errorFor={s.errorFor}
      found={s.server}
      defs={s.defs}
      rep={who.forOther ? s.rep : undefined}
      customer={form.customer?.id}
    />
  );
}
