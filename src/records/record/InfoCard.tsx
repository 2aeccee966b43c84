import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { fieldLabel, liveFields, useDefs, visibleFields } from '../definitions';
import { type Fact, Facts } from '../facts';
import { valueText } from '../fields';
import type { RecordDetail } from '../RecordDetail';
import { ownValue } from './ownValue';

/** What the fields of a record hold. */
export function InfoCard({ record: { spec, values, own } }: { record: RecordDetail }) {
  const defs = useDefs();
  const visible = visibleFields(spec, values);
  const rows: Fact[] =
    own?.map((row) => [row.label, ownValue(row)]) ??
    liveFields(spec)
      .filter(({ key }) => visible.has(key))
      .map((field): Fact => [fieldLabel(field), valueText(field, values[field.key], defs)])
      .filter(([, text]) => text);
  return (
    <Card>
      <CardHeader title="اطلاعات" />
      {rows.length > 0 ? (
        <Facts rows={rows} />
      ) : (
        <T v="small" muted>
          هنوز چیزی پر نشده است.
        </T>
      )}
    </Card>
  );
}
