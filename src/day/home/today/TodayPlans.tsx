import { useState } from 'react';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import type { PlanEntry } from '@/day/PlanEntry';
import { usePlanOps } from '@/day/plans';
import type { MadeVisit } from '@/visits/drafts';
import { PlanRow } from './PlanRow';
import { shownPlans } from './shownPlans';

interface TodayPlansProps {
  plans: readonly PlanEntry[];
  today: string;
  /** The company's names of plan kinds. */
  kindLabels: Readonly<Record<string, string>>;
  /** Items whose visit was made, while the server doesn't know yet. */
  made: ReadonlyMap<PlanEntry['id'], MadeVisit['state']>;
}

/** Today's plan, with the one thing that can be done with each item now. */
export function TodayPlans({ plans, today, kindLabels, made }: TodayPlansProps) {
  const ops = usePlanOps();
  const [isWhole, setIsWhole] = useState(false);
  const shown = isWhole ? plans : shownPlans(plans, made);
  return (
    <Card>
      <CardHeader title="برنامه امروز" n={plans.length} href="/rep/calendar" more="تقویم" />
      {shown.map((item, at) => (
        <PlanRow
          key={item.id}
          item={item}
          today={today}
          kindLabels={kindLabels}
          made={made.get(item.id)}
          ops={ops}
          last={at === shown.length - 1}
        />
      ))}
      {(isWhole || shown.length < plans.length) && (
        <Row>
          <Button
            small
            kind="ghost"
            icon={isWhole ? 'chevron-up' : 'chevron-down'}
            title={isWhole ? 'بستن' : `همه (${fa(plans.length)})`}
            onPress={() => setIsWhole(!isWhole)}
          />
        </Row>
      )}
      {ops.promptNode}
    </Card>
  );
}
