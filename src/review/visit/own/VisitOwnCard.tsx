import { StyleSheet } from 'react-native';
import { api, path } from '@/core/client';
import { Button } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { Card, CardHeader, Row } from '@/core/layout';
import { asSeen } from '@/core/newest';
import { useAction } from '@/core/reads';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { useToast } from '@/core/toast';
import { useDefs } from '@/records/definitions';
import { Facts } from '@/records/facts';
import { ownValue } from '@/records/record';
import type { VisitDetail, VisitEditBody } from '@/review/VisitDetail';
import { type OwnProposal, ownProposals } from './ownProposals';
import { ownTitle, storedValues } from './ownSpec';

const OWN_PATHS = ['/visits', '/rep/home', '/admin', '/calendar', '/customers'] as const;

/** What the visit's type asked beyond what every visit has, and what the analysis would write there. */
export function VisitOwnCard({ d }: { d: VisitDetail }) {
  const { c } = useTheme();
  const toast = useToast();
  const fail = useFailToast();
  const defs = useDefs();
  const { v } = d;
  const use = useAction(
    async ({ key, value }: OwnProposal) => {
      const visit = path('visits', v.id);
      // what has been written there meanwhile isn't replaced unseen
      await asSeen({ path: visit, seen: d, part: (now) => storedValues(now.v)[key] });
      const body: VisitEditBody = { values: { [key]: value } };
      return api.patch<{ message: string }>(visit, body);
    },
    { invalidate: OWN_PATHS, untilRead: true, onSuccess: ({ message }) => toast(message) },
  );
  const rows = v.own ?? [];
  const proposals = ownProposals(d, defs);
  if (!rows.length && !proposals.length) return null;
  return (
    <Card>
      <CardHeader title={ownTitle(v)} />
      {rows.length > 0 && <Facts rows={rows.map((row) => [row.label, ownValue(row)])} />}
      {proposals.map((proposal) => (
        <Row key={proposal.key}>
          <T v="small" color={c.teal} style={styles.text}>
            {`پیشنهاد تحلیل برای «${proposal.label}»: ${proposal.text}`}
          </T>
          <Button
            small
            icon="check"
            title="استفاده"
            busy={use.isPending}
            onPress={() => use.mutate(proposal, { onError: fail })}
          />
        </Row>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({ text: { flex: 1 } });
