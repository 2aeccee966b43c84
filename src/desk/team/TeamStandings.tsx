import { StyleSheet, View } from 'react-native';
import { TextLink } from '@/core/controls';
import { fa, num, pct } from '@/core/format';
import type { KpiPeriod } from '@/core/kpi';
import { Card, CardHeader, ListRow } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Empty } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { VisitsCell } from './cells';
import { Flags } from './Flags';
import { RepTitle } from './RepTitle';
import { repsHref, standingOf, standings } from './standings';
import type { TeamKpiRow } from './TeamKpiRow';

interface TeamStandingsProps {
  rows: readonly TeamKpiRow[];
  period: KpiPeriod;
}

/** Who is behind the visit target, and who is ahead. */
export function TeamStandings({ rows, period }: TeamStandingsProps) {
  const { c } = useTheme();
  const { all, behind, ahead, idle } = standings(rows);
  const href = repsHref(period);
  return (
    <Card>
      <CardHeader title="مدرپ‌ها در برابر هدف" n={rows.length} href={href} />
      <T v="small" muted>
        {`ویزیت در برابر هدف هر مدرپ (از فهرست پزشکانش)، ${period.label}`}
      </T>
      {rows.length === 0 && <Empty text="مدرپی در تیم نیست." />}
      <Standing rows={all} />
      <Standing rows={behind} title="عقب‌تر از همه" color={c.red} />
      <Standing rows={ahead} title="جلوتر از همه" color={c.green} />
      {idle > 0 && (
        <Press role="link" hitSlop={10} onPress={() => openPage(href)}>
          <T v="small" muted>{`${fa(idle)} مدرپ در این بازه ویزیت یا برنامه‌ای ثبت نکرده‌اند ›`}</T>
        </Press>
      )}
      {behind.length > 0 && (
        <TextLink label={`همه ${num(rows.length)} مدرپ با همه شاخص‌ها ←`} onPress={() => openPage(href)} />
      )}
    </Card>
  );
}

interface StandingProps {
  rows: readonly TeamKpiRow[];
  title?: string;
  color?: string;
}

function Standing({ rows, title, color }: StandingProps) {
  if (rows.length === 0) return null;
  return (
    <View>
      {title && (
        <T v="label" color={color}>
          {title}
        </T>
      )}
      {rows.map((row, at) => (
        <ListRow
          key={row.rep.id}
          href={`/admin/rep/${row.rep.id}`}
          last={at === rows.length - 1}
          title={<RepTitle of={row.rep} />}
          meta={row.flags?.length ? <Flags flags={row.flags} max={3} /> : `پوشش هدف ${pct(row.coverage)}`}
          end={
            <View style={styles.end}>
              <VisitsCell k={row} />
              <T v="xs" muted>
                {pct(standingOf(row))}
              </T>
            </View>
          }
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  end: { width: 118, gap: space.s1 },
});
