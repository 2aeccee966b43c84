import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa, ratio } from '@/core/format';
import { Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { targetSub } from '@/day/targets';
import { Flags, type TeamKpiRow } from '@/desk/team';
import { nfText } from './columns';

const factsOf = (row: TeamKpiRow): [label: string, value: string][] => [
  ['هدف ویزیت', targetSub(row) || '—'],
  ['همه ویزیت‌ها', fa(row.visits ?? 0)],
  ['NF / هدف', nfText(row)],
  ['داروخانه پیوندی', ratio(fa(row.linked_pharmacy ?? 0), fa(row.linked_total ?? 0))],
  ['دابل ویزیت', fa(row.double ?? 0)],
  ['MI', fa(row.mi ?? 0)],
  ['پیگیری معوق', fa(row.open_followups ?? 0)],
  ['میانگین مدت ویزیت', `${fa(Math.round(row.avg_duration ?? 0))} دقیقه`],
  ['مدیر', row.rep.manager_name || '—'],
  ['لاین', row.rep.line || '—'],
  ['واحد', row.rep.unit || '—'],
];

/** All figures of a rep, and the way to the rep's page. */
export function RepDetail({ row }: { row: TeamKpiRow }) {
  const { rep, flags } = row;
  return (
    <View style={styles.detail}>
      <Row wrap style={styles.facts}>
        {factsOf(row).map(([label, value]) => (
          <View key={label} style={styles.fact}>
            <T v="xs" muted>
              {label}
            </T>
            <T v="small">{value}</T>
          </View>
        ))}
      </Row>
      {!!flags?.length && <Flags flags={flags} max={6} />}
      <Row>
        <T v="xs" muted ltr numberOfLines={1} style={styles.code}>
          {[fa(rep.id), rep.username].filter(Boolean).join(' · ')}
        </T>
        <Button
          small
          icon="account-details-outline"
          title="پرونده مدرپ"
          onPress={() => openPage({ pathname: '/admin/rep/[rid]', params: { rid: String(rep.id) } })}
        />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  detail: { gap: space.s3, paddingBottom: space.s3 },
  facts: { alignItems: 'flex-start', rowGap: space.s3 },
  fact: { flexGrow: 1, flexBasis: 120, minWidth: 120 },
  code: { flex: 1 },
});
