import { Button } from '@/core/controls';
import { FoldCard } from '@/core/folding';
import { Card, CardHeader, Columns, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Empty } from '@/core/status';
import { type Delegation, isLive } from './Delegation';
import { DelegationCard } from './DelegationCard';
import { Revoke } from './Revoke';

interface MadeProps {
  rows: readonly Delegation[];
  meId: string;
  isAdmin: boolean;
}

/** What the user, or for an admin anybody, has handed over. */
export function Made({ rows, meId, isAdmin }: MadeProps) {
  const live = rows.filter(isLive);
  return (
    <>
      <CardHeader title={isAdmin ? 'واگذاری‌ها' : 'واگذاری‌های من'} n={live.length} />
      {live.length === 0 && <Nothing text="اکنون کاری به کسی سپرده نشده است." />}
      <Columns>
        {live.map((d) => (
          <DelegationCard key={d.id} d={d} side="made" meId={meId}>
            <Revoke of={d} />
          </DelegationCard>
        ))}
      </Columns>
      <Over rows={rows} side="made" meId={meId} />
    </>
  );
}

/** What was handed to the user. */
export function Held({ rows, isRep }: { rows: readonly Delegation[]; isRep: boolean }) {
  const live = rows.filter(isLive);
  if (rows.length === 0 && !isRep) return null;
  return (
    <>
      <CardHeader title="کار‌های سپرده به من" n={live.length} />
      {live.length === 0 && <Nothing text="اکنون کاری به شما سپرده نشده است." />}
      <Columns>
        {live.map((d) => (
          <DelegationCard key={d.id} d={d} side="held">
            {isRep && d.state === 'active' && (
              <Row>
                <Button small icon="binoculars" title="نظارت" onPress={() => openPage('/oversight')} />
              </Row>
            )}
          </DelegationCard>
        ))}
      </Columns>
      <Over rows={rows} side="held" />
    </>
  );
}

const Nothing = ({ text }: { text: string }) => (
  <Card>
    <Empty icon="account-switch-outline" text={text} />
  </Card>
);

interface OverProps {
  rows: readonly Delegation[];
  side: 'made' | 'held';
  meId?: string;
}

/** What no longer holds, folded away. */
function Over({ rows, side, meId }: OverProps) {
  const over = rows.filter((d) => !isLive(d));
  if (over.length === 0) return null;
  return (
    <FoldCard title="پایان‌یافته و لغوشده" n={over.length}>
      {over.map((d) => (
        <DelegationCard key={d.id} d={d} side={side} meId={meId} />
      ))}
    </FoldCard>
  );
}
