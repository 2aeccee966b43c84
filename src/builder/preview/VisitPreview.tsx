import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { ownFields, useDefs, visibleFields } from '@/records/definitions';
import { fieldIssues, typed } from '@/records/fields';
import { FieldList } from '@/records/fields/inputs';
import { useFieldInputs } from '@/records/form';
import type { DraftSpec } from '../spec/DraftSpec';
import { useKindChanges } from './useKindChanges';

const NOTHING = {};

/** Of a visit only the type's own fields: the rest belongs to the visit form itself. */
export function VisitPreview({ spec: draft }: { spec: DraftSpec }) {
  const defs = useDefs();
  const spec = { ...draft, fields: ownFields(draft) };
  const inputs = useFieldInputs(spec, NOTHING);
  const raw = useKindChanges(spec.fields, inputs.raw, inputs.changeOf);
  const [issue] = fieldIssues(spec, raw, { need: true });
  return (
    <Card>
      <CardHeader title="پیش‌نمایش فرم" />
      <T v="small" muted>
        مشتری، ثبت حضور، گزارش و محصولات بخش‌های خود فرم ویزیت‌اند؛ اینجا فقط فیلد‌های این نوع دیده می‌شوند. چیزی
        ثبت نمی‌شود.
      </T>
      {spec.fields.length === 0 ? (
        <T v="small" muted>
          این نوع هنوز فیلدی جز بخش‌های فرم ویزیت ندارد.
        </T>
      ) : (
        <FieldList
          need
          spec={spec}
          raw={raw}
          shown={visibleFields(spec, typed(spec, raw).values)}
          changeOf={inputs.changeOf}
          setUnfinished={inputs.setUnfinished}
          errorFor={() => undefined}
          defs={defs}
        />
      )}
      {issue && (
        <T v="small" muted>
          {`برای ثبت هنوز لازم است: ${issue.text}`}
        </T>
      )}
    </Card>
  );
}
