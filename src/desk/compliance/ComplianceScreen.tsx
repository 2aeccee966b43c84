import type { Href } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useClock } from '@/core/clock';
import { Button, Segmented } from '@/core/controls';
import { StatTile } from '@/core/data';
import { Fold } from '@/core/folding';
import { num } from '@/core/format';
import { Card, CardHeader, Columns, ListRow, Row, Screen } from '@/core/layout';
import { Steady, SteadyCards } from '@/core/press';
import { rows, useApi, useMe } from '@/core/reads';
import { Badge, Banner, Empty, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { isOffered } from '@/desk/isOffered';
import { useUser } from '@/services/session';
import { type ComplianceQueue, isOverdue, overdueFirst, type ReviewState } from './ComplianceQueue';
import { VisitFindings } from './VisitFindings';

const STATES: { id: ReviewState; label: string }[] = [
  { id: 'flag', label: 'منتظر بررسی' },
  { id: 'escalated', label: 'ارجاع به واحد پزشکی' },
  { id: 'reviewed', label: 'بررسی‌شده' },
];
const STEP = 10;

/** What was found in visit reports, for a review by the manager or whoever looks after it. */
export function ComplianceScreen() {
  const [state, setState] = useState<ReviewState>('flag');
  const [shown, setShown] = useState(STEP);
  const queue = useApi<ComplianceQueue>('/admin/compliance', { status: state }, { keepPrevious: true });
  const isDelegate = useMe().data?.user?.role === 'rep';
  return (
    <Screen refreshing={queue.isRefetching} onRefresh={queue.refetch}>
      {isDelegate && (
        <Banner icon="account-switch-outline">
          این صف، گزارش‌های مدرپ‌هایی است که مدیر به شما سپرده است؛ هر تصمیم شما «به نیابت از» مدیر ثبت می‌شود.
        </Banner>
      )}
      <T v="small" muted>
        عارضه دارویی، مصرف خارج از اندیکاسیون، ادعای غیرمصوب، مشوق یا اطلاعات بیمار در گزارش‌ها
      </T>
      <QueryView
        q={queue}
        controls={(latest) =>
          latest &&
          queue.error?.status !== 403 && (
            <>
              <Totals of={latest} />
              <Segmented
                value={state}
                options={STATES.map((one) => ({ ...one, n: latest.counts?.[one.id] ?? 0 }))}
                onChange={(next) => {
                  setState(next);
                  setShown(STEP);
                }}
              />
            </>
          )
        }
      >
        {(data) => (
          <Columns min={340}>
            <Visits
              of={data}
              isWaiting={state === 'flag' && !queue.isPrevious}
              shown={shown}
              more={() => setShown(shown + STEP)}
            />
            <PerRep of={data} />
          </Columns>
        )}
      </QueryView>
    </Screen>
  );
}

function Totals({ of: { types, by_type } }: { of: ComplianceQueue }) {
  const { c } = useTheme();
  return (
    <>
      <T v="xs" muted>
        شمار یافته‌ها در همه گزارش‌ها (بررسی‌شده یا نه)؛ صف پایین ویزیت‌ها را می‌شمارد و هر ویزیت ممکن است چند
        یافته داشته باشد.
      </T>
      <Row wrap style={styles.tiles}>
        {Object.entries(types ?? {}).map(([type, about]) => (
          <StatTile
            key={type}
            minWidth={130}
            label={about?.label || type}
            value={by_type?.[type] ?? 0}
            color={about?.level === 'high' ? c.red : c.amber}
            sub={about?.note}
          />
        ))}
      </Row>
    </>
  );
}

interface VisitsProps {
  of: ComplianceQueue;
  isWaiting: boolean;
  shown: number;
  more: () => void;
}

function Visits({ of, isWaiting, shown, more }: VisitsProps) {
  const { today, now } = useClock();
  const stamp = `${today}T${now}`;
  const all = rows(of.rows);
  const visits = isWaiting ? overdueFirst(all, stamp) : all;
  return (
    <Card>
      {visits.length === 0 && <Empty text="موردی نیست." />}
      <SteadyCards list={String(isWaiting)} keys={visits.map(({ id }) => String(id))}>
        {visits.slice(0, shown).map((visit, at, { length }) => (
          <Steady key={visit.id}>
            <VisitFindings
              v={visit}
              decide={isWaiting}
              isOverdue={isWaiting && isOverdue(visit, stamp)}
              last={at === length - 1}
            />
          </Steady>
        ))}
      </SteadyCards>
      {visits.length > shown && (
        <Button small title={`بیشتر (${num(shown)} از ${num(visits.length)})`} onPress={more} />
      )}
    </Card>
  );
}

function PerRep({ of }: { of: ComplianceQueue }) {
  const { role } = useUser();
  const reps = rows(of.per_rep);
  return (
    <Card>
      <CardHeader title="به تفکیک مدرپ" />
      {reps.length === 0 && (
        <T v="small" muted>
          —
        </T>
      )}
      <View>
        {reps.map(({ rep, n }, at) => {
          const href = rep ? `/admin/rep/${rep.id}` : '';
          return (
            <ListRow
              key={rep?.id ?? ''}
              last={at === reps.length - 1}
              title={rep?.name || '—'}
              href={rep && isOffered(role, href) ? (href as Href) : undefined}
              end={<Badge tone="amber" label={`${num(n)} مورد`} />}
            />
          );
        })}
      </View>
      <Fold subtle title="روش بررسی">
        <T v="xs" muted>
          بررسی با دو لایه انجام می‌شود: قواعد ثابت (بدون نیاز به اینترنت) و تحلیل هوش مصنوعی بر اساس پیام‌های
          مصوب و اندیکاسیون هر محصول. عارضه دارویی همیشه به مدیر و پیگیری مدرپ اطلاع داده می‌شود.
        </T>
      </Fold>
    </Card>
  );
}

const styles = StyleSheet.create({ tiles: { alignItems: 'stretch' } });
