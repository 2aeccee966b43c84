import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Chip, Select } from '@/core/controls';
import { useWide } from '@/core/data';
import { fa, num, pct } from '@/core/format';
import { Kpi, KpiRow } from '@/core/kpi';
import { Screen } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { allFigures, rows, shownData, useApi, useMeta } from '@/core/reads';
import { Empty, QueryView, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { peopleOptions } from '@/services/selects';
import type { AssistantReview, AssistantTotals } from './AssistantReview';
import { TurnCard } from './TurnCard';

/** Narrower than usual: all four fit in one row sooner. */
const SMALL = 130;

/** What the assistant told the reps of a team. */
export function AssistantReviewScreen() {
  const [isFlagged, setFlagged] = useState(false);
  const [rep, setRep] = useState<string | null>(null);
  const read = useApi<AssistantReview>(
    '/admin/assistant',
    { flagged: isFlagged ? 1 : 0, rep },
    { keepPrevious: true },
  );
  const tools = useMeta().data?.labels?.tools;
  const isWide = useWide();

  const { data: latest, isPrevious } = read;
  const shown = shownData(read);
  const turns = shown?.tot ? rows(shown.rows) : [];
  return (
    <Screen
      refreshing={read.isRefetching && !isPrevious}
      onRefresh={read.refetch}
      list={{
        rows: turns,
        rowKey: ({ id }) => String(id),
        row: (turn) => (
          <Stale on={isPrevious}>
            <TurnCard turn={turn} tools={tools} flags={shown?.labels} />
          </Stale>
        ),
      }}
    >
      <View style={[styles.intro, isWide && styles.wide]}>
        <T v="small" muted style={isWide && styles.grow}>
          بازبینی گفت‌وگوهای مدرپ‌ها با دستیار؛ پرسش درباره تیم از داده‌های زلوان در صفحه دستیار.
        </T>
        <Button
          kind="primary"
          icon="chat-outline"
          title="پرسش از دستیار درباره تیم"
          onPress={() => openPage('/chat')}
        />
      </View>
      {shown?.tot && (
        <Stale on={isPrevious}>
          <Totals of={allFigures(shown.tot)} version={shown.policy_version} />
        </Stale>
      )}
      {latest?.tot && (
        // of the last answer, also when another choice failed
        <View style={[styles.filters, isWide && [styles.wide, styles.level]]}>
          <View style={isWide && styles.select}>
            <Select
              label="مدرپ"
              allowEmpty="همه مدرپ‌ها"
              placeholder="همه مدرپ‌ها"
              value={rep}
              chosen="یک مدرپ"
              options={peopleOptions(latest.reps)}
              onChange={setRep}
            />
          </View>
          <Chip
            label="فقط موارد دارای علامت"
            n={latest.tot.flagged ?? 0}
            on={isFlagged}
            onPress={() => setFlagged(!isFlagged)}
          />
        </View>
      )}
      <QueryView q={read}>
        {(data) =>
          data.tot && turns.length === 0 && <Empty icon="chat-outline" text="گفتگویی ثبت نشده است." />
        }
      </QueryView>
    </Screen>
  );
}

interface TotalsProps {
  of: AssistantTotals;
  version: AssistantReview['policy_version'];
}

function Totals({ of, version }: TotalsProps) {
  const n = of.n ?? 0;
  const flagged = of.flagged ?? 0;
  return (
    <KpiRow>
      <Kpi minWidth={SMALL} label="پاسخ دستیار به مدرپ‌ها (۳۰ روز)" value={n} sub={`${num(of.reps)} مدرپ`} />
      <Kpi
        minWidth={SMALL}
        label="بازنویسی یا مسدود به دلیل قواعد"
        value={flagged}
        sub={`${pct(flagged / (n || 1))} از پاسخ‌ها`}
      />
      <Kpi
        minWidth={SMALL}
        label="نظر مدرپ‌ها"
        value={`${num(of.liked)} 👍 / ${num(of.disliked)} 👎`}
        sub="روی پاسخ‌های ۳۰ روز"
      />
      <Kpi minWidth={SMALL} label="نسخه قواعد" value={fa(version)} />
    </KpiRow>
  );
}

const styles = StyleSheet.create({
  intro: { gap: space.s3 },
  filters: { gap: space.s3, alignItems: 'stretch' },
  wide: { flexDirection: 'row', alignItems: 'center' },
  level: { alignItems: 'flex-end' },
  select: { width: 280 },
  grow: { flex: 1 },
});
