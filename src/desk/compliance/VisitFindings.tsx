import { StyleSheet, View } from 'react-native';
import { when } from '@/core/format';
import { ListRow } from '@/core/layout';
import { asSeen } from '@/core/newest';
import { rows } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { ComplianceDecide, ComplianceList, findingsSeen } from '@/visits/compliance';
import type { ComplianceQueue, FlaggedVisit } from './ComplianceQueue';

interface VisitFindingsProps {
  v: FlaggedVisit;
  /** It waits for a review. */
  decide: boolean;
  isOverdue: boolean;
  last: boolean;
}

/** What was found in the report of one visit. */
export function VisitFindings({ v, decide, isOverdue, last }: VisitFindingsProps) {
  const { c } = useTheme();
  const { id, customer, rep, checkin, compliance, compliance_note } = v;
  const look = () =>
    asSeen<Pick<ComplianceQueue, 'rows'>>({
      path: '/admin/compliance',
      query: { status: 'flag' },
      seen: { rows: [v] },
      // what waits no longer is for the server to tell
      part: (queue) => findingsSeen((rows(queue.rows).find((one) => one.id === id) ?? v).compliance),
    });
  return (
    <View style={[styles.visit, !last && [styles.line, { borderBottomColor: c.line2 }]]}>
      <ListRow
        last
        href={`/visit/${id}`}
        title={
          <T bold numberOfLines={2}>
            {customer?.title || '—'}
          </T>
        }
        meta={
          <>
            <T v="small" muted>
              {`${rep?.name ?? ''} | ${when(checkin)}`}
            </T>
            {isOverdue && <Badge tone="red" label="بیش از ۲۴ ساعت گذشته؛ گزارش به PV/QA فوری است" />}
          </>
        }
      />
      <ComplianceList review items={compliance ?? []} />
      {!!compliance_note && (
        <T v="xs" muted>
          {`یادداشت: ${compliance_note}`}
        </T>
      )}
      {decide && <ComplianceDecide id={id} look={look} />}
    </View>
  );
}

const styles = StyleSheet.create({
  visit: { gap: space.s2 },
  line: { paddingBottom: space.s4, borderBottomWidth: 1 },
});
