import { fa, jdate, pct } from '@/core/format';
import { Row } from '@/core/layout';
import { useApi } from '@/core/reads';
import { Badge, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { type MonthSummary, useMonthWork } from '@/day/plans';
import { DecideBar } from '@/records/decisions';
import type { WaitingMonth } from '../ApprovalsQueue';
import { asDrawn } from './asDrawn';
import { ItemCard, PageLink } from './parts';
import { bars, repName } from './texts';

/** A rep's plan of a month. */
export function MonthItem({ item }: { item: WaitingMonth }) {
  const { id, cycle, name, late, submitted_at, summary, rep_id, first } = item;
  const queue = useApi('/admin/approvals', {}, { enabled: false });
  // the manager has changed the plan himself, and the card doesn't show that yet
  const isOld = !!useMonthWork(String(rep_id ?? ''), undefined, queue);
  return (
    <ItemCard>
      <Row wrap>
        <T bold>{bars(repName(item), cycle?.title || name)}</T>
        {late && <Badge label="با تأخیر" tone="amber" />}
      </Row>
      <Stale on={isOld} gap={space.s2}>
        {summary ? <Summary of={summary} sent={submitted_at} /> : null}
        <PageLink label="بازبینی برنامه" href={`/plan?rep=${rep_id}&d=${first ?? ''}`} />
        <DecideBar kind="month" id={id} look={asDrawn('months', item)} />
      </Stale>
    </ItemCard>
  );
}

function Summary({ of, sent }: { of: MonthSummary; sent: string | null | undefined }) {
  const { c } = useTheme();
  const { visits, days_planned, work_days, per_day, coverage, basis_fa, planned, need } = of;
  const kol = of.by_rank?.KOL;
  const missing = of.missing?.length ?? 0;
  const failed = (of.checks ?? []).filter(({ ok }) => !ok);
  const facts = bars(
    sent && `ارسال ${jdate(sent)}`,
    `${fa(visits)} ویزیت در ${fa(days_planned)} از ${fa(work_days)} روز`,
    `میانگین ${fa(per_day)} در روز`,
  );
  const basis = basis_fa ? ` (${fa(planned)} از ${fa(need)}، ${basis_fa})` : '';
  return (
    <>
      <T v="small" muted>
        {`${facts} | `}
        <T v="small" bold>{`پوشش هدف ${pct(coverage)}`}</T>
        {`${basis} | KOL ${fa(kol?.planned ?? 0)} از ${fa(kol?.need ?? 0)}`}
      </T>
      {missing > 0 && <T v="small" color={c.red}>{`${fa(missing)} پزشک مهم بدون برنامه`}</T>}
      {failed.length > 0 && (
        <Row wrap>
          {failed.map(({ name, detail }) => (
            <Badge key={name} tone="red" label={`✗ ${name}${detail ? `: ${detail}` : ''}`} />
          ))}
        </Row>
      )}
    </>
  );
}
