import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { liveFields, type RecordType } from '@/records/definitions';
import { useRecordForm } from '@/records/form';
import { RecordForm } from '@/records/form/cards';
import type { DraftSpec } from '../spec/DraftSpec';
import type { TypeOfDetail } from '../TypeDetail';
import { useKindChanges } from './useKindChanges';

export interface PreviewProps {
  spec: DraftSpec;
  of: Pick<TypeOfDetail, 'code' | 'class' | 'base'>;
}

/** The type as phones would get it. */
const previewType = ({ spec, of: { code, class: kind, base } }: PreviewProps): RecordType => ({
  code,
  base,
  class: kind,
  name: spec.name ?? '',
  icon: spec.icon ?? '',
  colour: spec.colour ?? '',
  counts: spec.counts,
  version: 0,
  lines: spec.lines,
  sort: 0,
  spec: { ...spec, fields: liveFields(spec) },
});

/** The whole form of a record, to be filled in and never sent. */
export function FormPreview(props: PreviewProps) {
  const type = previewType(props);
  const s = useRecordForm(type);
  const raw = useKindChanges(type.spec.fields, s.form?.raw ?? {}, s.changeOf);
  const [issue] = s.issues;
  return (
    <Card>
      <CardHeader title="پیش‌نمایش فرم" />
      <T v="small" muted>
        همان فرمی است که در گوشی باز می‌شود؛ می‌توانید آن را پر کنید تا شرط‌ها را ببینید. چیزی ثبت نمی‌شود.
      </T>
      <RecordForm s={{ ...s, form: s.form && { ...s.form, raw } }} />
      <T v="small" muted>
        {issue ? `برای ثبت هنوز لازم است: ${issue.text}` : 'فرم با این مقدار‌ها ثبت می‌شود.'}
      </T>
    </Card>
  );
}
