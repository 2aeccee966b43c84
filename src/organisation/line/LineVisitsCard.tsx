import { path } from '@/core/client';
import { Button } from '@/core/controls';
import { fa, jdate } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { asSeen, type Typed, useNewest } from '@/core/newest';
import { readNewest } from '@/core/reads';
import { Badge, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { gradeInText } from '@/periods/model';
import { GradeFields } from '@/periods/rules';
import type { LineData, LineVisits } from './LineData';
import { plainTexts, type Texts, visitsBody, visitsError, visitTexts } from './lineNumbers';
import { Unsaved } from './Unsaved';
import type { SendLine } from './useLineSave';

interface LineVisitsCardProps {
  data: LineData;
  visits: LineVisits;
  /** The line is the viewer's no more, and its page says so. */
  isOver: boolean;
  typed: Typed<Texts>;
  busy: boolean;
  send: SendLine;
}

/** How often doctors of each grade are visited in this line. */
export function LineVisitsCard({ data, visits, isOver, typed, busy, send }: LineVisitsCardProps) {
  const { c } = useTheme();
  const { grades, own, company, locked, can_edit, can_lock } = visits;
  const isLocked = !can_edit && !isOver;
  const error = visitsError(visits, typed.form);
  const address = path('admin', 'lines', data.line.id);
  const lay = useNewest<Texts>(
    visitTexts(visits),
    Object.fromEntries(
      grades.map((grade) => [grade, (text) => `${gradeInText(grade)}: ${text || 'عدد شرکت'}`]),
    ),
  );
  const save = async () => {
    const now = { ...visits, own: (await readNewest<LineData>(address)).visits?.own };
    return { visits: visitsBody(now, lay(plainTexts(typed.changed), visitTexts(now), typed.known)) };
  };
  const returnToCompany = async () => {
    await asSeen<LineData>({ path: address, seen: data, part: (answer) => answer.visits?.own ?? null });
    return { visits: null };
  };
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
          values={typed.form}
          placeholders={Object.fromEntries(grades.map((grade) => [grade, fa(company?.[grade] ?? 0)]))}
          editable={!!can_edit}
          onChange={(grade, text) => typed.set({ [grade]: text })}
        />
        {error && (
          <T v="xs" color={c.red}>
            {error}
          </T>
        )}
      </Stale>
      {isLocked && (
        <T v="small" muted>
          ادمین این عدد‌ها را قفل کرده است؛ فقط ادمین آنها را تغییر می‌دهد.
        </T>
      )}
      {isLocked && typed.isChanged && <Unsaved onDrop={typed.forget} />}
      {(can_edit || can_lock) && (
        <Row wrap>
          {can_edit && (
            <Button kind="primary" title="ذخیره" busy={busy} disabled={!!error} onPress={() => send(save)} />
          )}
          {can_edit && own && (
            <Button
              kind="ghost"
              title="عدد شرکت"
              busy={busy}
              onPress={() => send(returnToCompany, typed.forget)}
            />
          )}
          {can_lock && (
            <Button
              kind="ghost"
              icon={locked ? 'lock-open-variant-outline' : 'lock-outline'}
              title={locked ? 'برداشتن قفل' : 'قفل برای مدیر لاین'}
              busy={busy}
              onPress={() => send(() => ({ visits_lock: !locked }))}
            />
          )}
        </Row>
      )}
    </Card>
  );
}
