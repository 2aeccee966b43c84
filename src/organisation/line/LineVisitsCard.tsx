import { Button } from '@/core/controls';
import { fa, jdate } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { Badge, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { GradeFields } from '@/periods/rules';
import type { LineSettings, LineVisits } from './LineData';
import { visitsBody, visitsError } from './lineNumbers';
import type { TypedTexts } from './useTexts';

interface LineVisitsCardProps {
  visits: LineVisits;
  typed: TypedTexts;
  busy: boolean;
  send: (body: LineSettings, onSuccess?: () => void) => void;
}

/** How often doctors of each grade are visited in this line. */
export function LineVisitsCard({ visits, typed, busy, send }: LineVisitsCardProps) {
  const { c } = useTheme();
  const { grades, own, company, locked, can_edit, can_lock } = visits;
  const error = visitsError(visits, typed.texts);
  const changed = visits.by
    ? `آخرین تغییر: ${visits.by}${visits.at ? ` | ${jdate(visits.at)}` : ''}${visits.by_admin ? ' (ادمین)' : ''}`
    : null;
  return (
    <Card>
      <CardHeader
        title="ویزیت در ماه، به تفکیک گرید"
        end={locked && <Badge tone="amber" label="قفل ادمین" />}
      />
      <T v="small" muted>
        {own
          ? 'این لاین عدد خودش را دارد؛ خانه خالی عدد شرکت را می‌گیرد. دوره تازه این لاین از همین عدد‌ها شروع می‌شود.'
          : 'این لاین عدد شرکت را می‌گیرد («قواعد گرید و برنامه‌ریزی»). با نوشتن عدد، لاین عدد خودش را می‌گیرد.'}
      </T>
      {changed && (
        <T v="xs" muted>
          {changed}
        </T>
      )}
      <Stale on={busy} gap={space.s3}>
        <GradeFields
          grades={grades}
          values={typed.texts}
          placeholders={Object.fromEntries(grades.map((grade) => [grade, fa(company?.[grade] ?? 0)]))}
          editable={!!can_edit}
          onChange={typed.set}
        />
        {error && (
          <T v="xs" color={c.red}>
            {error}
          </T>
        )}
      </Stale>
      {!can_edit && (
        <T v="small" muted>
          ادمین این عدد‌ها را قفل کرده است؛ فقط ادمین آنها را تغییر می‌دهد.
        </T>
      )}
      {(can_edit || can_lock) && (
        <Row wrap>
          {can_edit && (
            <Button
              kind="primary"
              title="ذخیره"
              busy={busy}
              disabled={!!error}
              onPress={() => send({ visits: visitsBody(visits, typed.texts) })}
            />
          )}
          {can_edit && own && (
            <Button
              kind="ghost"
              title="عدد شرکت"
              busy={busy}
              onPress={() => send({ visits: null }, typed.forget)}
            />
          )}
          {can_lock && (
            <Button
              kind="ghost"
              icon={locked ? 'lock-open-variant-outline' : 'lock-outline'}
              title={locked ? 'برداشتن قفل' : 'قفل برای مدیر لاین'}
              busy={busy}
              onPress={() => send({ visits_lock: !locked })}
            />
          )}
        </Row>
      )}
    </Card>
  );
}
