import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { api } from '@/core/client';
import { Button } from '@/core/controls';
import { type DoneReply, useFailToast } from '@/core/done';
import { Card, Row, Screen } from '@/core/layout';
import { useConfirm } from '@/core/prompts';
import { useAction, useApi } from '@/core/reads';
import { Empty, QueryView } from '@/core/status';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import type { PlanningQueue } from '@/periods/decision';
import type { Period } from '@/periods/model';
import { PeriodCard } from './PeriodCard';
import type { PeriodsAdminData } from './PeriodsAdmin';
import { PERIOD_PATHS } from './paths';
import { PeriodSheet } from './sheet/PeriodSheet';
import { type SentPeriodsAdminData, wholePeriods } from './wholePeriods';

/** The planning periods: opened and changed by who may, followed by all managers. */
export function PeriodsAdminScreen() {
  const read = useApi<SentPeriodsAdminData>('/admin/periods');
  return (
    <Screen refreshing={read.isRefetching} onRefresh={read.refetch}>
      <QueryView q={read}>{(data) => <Periods data={wholePeriods(data)} />}</QueryView>
    </Screen>
  );
}

/** What the sheet works on; it stays while the sheet slides away. */
interface Edited {
  pid?: number;
  initial: Omit<Period, 'id' | 'days'>;
}

function Periods({ data }: { data: PeriodsAdminData }) {
  const { data: queue } = useApi<PlanningQueue>('/admin/approvals');
  const [edited, setEdited] = useState<Edited>({ initial: data.draft });
  const [isOpen, setOpen] = useState(false);
  const open = (next: Edited) => {
    setEdited(next);
    setOpen(true);
  };
  const remove = useRemoval();
  // each one below those that stand whole: it would slide away under the thumb
  const [whole, setWhole] = useState<readonly number[]>([]);
  const lastWhole = data.periods.findLastIndex(({ period }) => whole.includes(period.id));
  const sidOf = (pid: number, rep: number) =>
    queue?.selections?.find((one) => `${one.period_id}:${one.rep_id}` === `${pid}:${rep}`)?.id;

  return (
    <>
      <Row wrap>
        <T v="small" muted style={styles.intro}>
          {data.can_edit
            ? 'هر دوره (معمولاً یک فصل) پزشکان هدف مدرپ‌ها را تعیین می‌کند: مدرپ تا مهلت انتخاب، پزشکان را برمی‌گزیند و مدیر تأیید می‌کند.'
            : 'دوره‌ها را واحد برنامه‌ریزی باز می‌کند؛ اینجا وضعیت انتخاب و پیشرفت مدرپ‌های تیم شما دیده می‌شود.'}
        </T>
        {data.can_edit && (
          <Button
            kind="primary"
            icon="plus"
            title="دوره تازه"
            onPress={() => open({ initial: data.draft })}
          />
        )}
      </Row>
      {data.periods.length > 0 ? (
        data.periods
          .slice(0, lastWhole + 2)
          .map((row) => (
            <PeriodCard
              key={row.period.id}
              row={row}
              grades={data.grades}
              canEdit={row.can_edit ?? data.can_edit}
              waiting={(rep) => sidOf(row.period.id, rep)}
              onWhole={() => setWhole((now) => (now.includes(row.period.id) ? now : [...now, row.period.id]))}
              onEdit={() => open({ pid: row.period.id, initial: row.period })}
              onDelete={() => remove.ask(row.period)}
              isDeleting={remove.isRemoving(row.period)}
            />
          ))
      ) : (
        <Card>
          <Empty icon="calendar-blank-outline" text="هنوز دوره برنامه‌ریزی‌ای باز نشده است." />
        </Card>
      )}
      <PeriodSheet
        {...edited}
        open={isOpen}
        onClose={() => setOpen(false)}
        lines={data.lines}
        everyLine={data.every_line ?? true}
        grades={data.grades}
        perMonth={data.per_month}
        perMonthByLine={data.per_month_by_line}
      />
    </>
  );
}

function useRemoval() {
  const toast = useToast();
  const onError = useFailToast();
  const confirm = useConfirm();
  const remove = useAction(({ id }: Period) => api.delete<DoneReply>(`/admin/periods/${id}`), {
    invalidate: PERIOD_PATHS,
    untilRead: true,
    onSuccess: ({ message }) => toast(message),
  });
  return {
    isRemoving: ({ id }: Period) => remove.pending.some((one) => one.id === id),
    ask: async (period: Period) => {
      const what = `دوره «${period.title}» و انتخاب‌های پیش‌نویس آن حذف می‌شود. دوره‌ای که انتخابی در آن ارسال یا تأیید شده حذف نمی‌شود.`;
      if (await confirm('حذف دوره', what, 'حذف دوره')) remove.mutate(period, { onError });
    },
  };
}

const styles = StyleSheet.create({ intro: { flexGrow: 1, flexShrink: 1, flexBasis: 200 } });
