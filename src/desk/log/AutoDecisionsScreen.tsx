import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Chip, Segmented, Select } from '@/core/controls';
import { useWide } from '@/core/data';
import { ago, fa, jdate } from '@/core/format';
import { Card, Row, Screen } from '@/core/layout';
import { Steady, SteadyCards } from '@/core/press';
import { figure, rows, shownData, useApi, useMe } from '@/core/reads';
import { Badge, Banner, Empty, QueryView, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type AutoDecisionLog, filterOf, type Line, type LogFilter, linesOf, SPANS } from './AutoDecisionLog';
import { DecisionRow } from './DecisionRow';

const NOTHING: Record<LogFilter['only'], string> = {
  samples: 'نمونه‌ای منتظر بررسی نیست.',
  reversed: 'تصمیم برگردانده‌شده‌ای نیست.',
  '': 'در این بازه تصمیم خودکاری گرفته نشده است.',
};

/** What the rules decided in a manager's place, to look at and to take back. */
export function AutoDecisionsScreen() {
  const [filter, setFilter] = useState(filterOf(useLocalSearchParams()));
  const set = (part: Partial<LogFilter>) => setFilter((now) => ({ ...now, ...part }));
  const log = useApi<AutoDecisionLog>('/admin/auto-decisions', { ...filter }, { keepPrevious: true });
  const isDelegate = useMe().data?.user?.role === 'rep';
  const lines = linesOf(shownData(log));
  return (
    <SteadyCards list={JSON.stringify(filter)} keys={lines.map(({ decision }) => String(decision.id))}>
      <Screen
        refreshing={log.isRefetching}
        onRefresh={log.refetch}
        list={{
          rows: lines,
          rowKey: ({ decision }) => String(decision.id),
          row: (line) => (
            <Steady>
              <Stale on={log.isPrevious}>
                <LogLine {...line} />
              </Stale>
            </Steady>
          ),
        }}
      >
        {isDelegate && (
          <Banner icon="account-switch-outline">
            تصمیم‌های خودکار مدرپ‌هایی که مدیر به شما سپرده است؛ برگرداندن شما «به نیابت از» مدیر ثبت می‌شود.
          </Banner>
        )}
        <T v="small" muted>
          آنچه قواعد خودکار به جای شما تصمیم گرفته‌اند. هر کدام را تا ۳۱ روز می‌توانید برگردانید؛ مورد رد یا به
          مدرپ برگردانده می‌شود و به او اطلاع داده می‌شود.
        </T>
        <Filters filter={filter} set={set} log={log.data} />
        <QueryView q={log}>
          {({ total, days }) =>
            rows(days).length > 0 ? (
              <T v="small" muted>{`${fa(total)} تصمیم`}</T>
            ) : (
              <Card>
                <Empty icon="robot-outline" text={NOTHING[filter.only]} />
              </Card>
            )
          }
        </QueryView>
      </Screen>
    </SteadyCards>
  );
}

interface FiltersProps {
  filter: LogFilter;
  set: (part: Partial<LogFilter>) => void;
  /** The last answer: what can be chosen. */
  log: AutoDecisionLog | undefined;
}

function Filters({ filter, set, log }: FiltersProps) {
  const isWide = useWide();
  const { days, rep, kind, only } = filter;
  return (
    <>
      {only !== 'samples' && (
        <Segmented
          value={days}
          options={SPANS.map((id) => ({ id, label: `${fa(id)} روز گذشته` }))}
          onChange={(next) => set({ days: next })}
        />
      )}
      <View style={isWide ? styles.beside : styles.stacked}>
        <View style={isWide && styles.grow}>
          <Select
            value={rep || null}
            // what isn't on offer is never taken for all, here and below
            chosen="یک مدرپ"
            placeholder="همه مدرپ‌ها"
            allowEmpty="همه مدرپ‌ها"
            options={rows(log?.reps).map(({ id, name }) => ({ value: String(id), label: name }))}
            onChange={(next) => set({ rep: next ?? '' })}
          />
        </View>
        <View style={isWide && styles.grow}>
          <Select
            value={kind || null}
            chosen="برخی موارد"
            placeholder="همه موارد"
            allowEmpty="همه موارد"
            options={Object.entries(log?.kinds ?? {}).map(([value, label]) => ({ value, label }))}
            onChange={(next) => set({ kind: next ?? '' })}
          />
        </View>
      </View>
      <Row wrap>
        <Chip
          label="فقط نمونه‌ها"
          n={figure(log?.samples) || undefined}
          on={only === 'samples'}
          onPress={() => set({ only: only === 'samples' ? '' : 'samples' })}
        />
        <Chip
          label="برگردانده‌شده"
          on={only === 'reversed'}
          onPress={() => set({ only: only === 'reversed' ? '' : 'reversed' })}
        />
      </Row>
      {only === 'samples' && (
        <T v="xs" muted>
          نمونه‌ها بخشی از تصمیم‌های خودکارند که برای بررسی به شما هم نشان داده می‌شوند (به هر قدمتی، تا بررسی یا
          برگردانده شوند).
        </T>
      )}
    </>
  );
}

/** A decision, and its place in the card of its day: rules may take hundreds in one. */
function LogLine({ day, decision, at, of }: Line) {
  const when = ago(day, useToday());
  const isLast = at === of - 1;
  return (
    <View style={at > 0 ? styles.joined : styles.stacked}>
      {at === 0 && (
        <Row>
          <T v="label" role="heading">
            {jdate(day, true)}
          </T>
          {(when === 'امروز' || when === 'دیروز') && <Badge label={when} />}
          <T v="xs" muted>{`${fa(of)} مورد`}</T>
        </Row>
      )}
      <Card style={[styles.day, at > 0 && styles.goesOn, !isLast && styles.continued]}>
        <DecisionRow a={decision} last={isLast} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  beside: { flexDirection: 'row', gap: space.s3 },
  stacked: { gap: space.s2 },
  grow: { flex: 1 },
  day: { gap: 0, paddingVertical: space.s1 },
  // takes back what the list puts between its rows
  joined: { marginTop: -space.s4 },
  goesOn: { paddingTop: 0, borderTopWidth: 0, borderTopStartRadius: 0, borderTopEndRadius: 0 },
  continued: { paddingBottom: 0, borderBottomWidth: 0, borderBottomStartRadius: 0, borderBottomEndRadius: 0 },
});
