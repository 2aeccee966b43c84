import { Bubble } from '@/assistant';
import { path } from '@/core/client';
import { SectionFold } from '@/core/folding';
import { fa } from '@/core/format';
import { Card } from '@/core/layout';
import { asSeen } from '@/core/newest';
import { T } from '@/core/text';
import type { VisitDetail } from '@/review/VisitDetail';
import { ComplianceDecide, ComplianceList, ComplianceStatus, findingsSeen } from '@/visits/compliance';
import { MessagesFold } from './MessagesFold';
import { ReportFold } from './ReportFold';
import { TimeFold } from './TimeFold';

/** All that a visit holds beyond its head, folded away. */
export function VisitFolds({ d }: { d: VisitDetail }) {
  const { v, can_review_compliance } = d;
  const findings = v.compliance ?? [];
  const chat = v.chat ?? [];
  const hasReport = !!v.transcript || !!v.attachments?.length;
  const look = () =>
    asSeen({ path: path('visits', v.id), seen: d, part: (now) => findingsSeen(now.v.compliance) });
  const asked = chat.filter(({ role }) => role === 'user').length;
  return (
    <Card>
      <MessagesFold d={d} />
      <TimeFold d={d} last={!findings.length && !hasReport && !chat.length} />
      {findings.length > 0 && (
        <SectionFold
          title="انطباق"
          open={v.compliance_status !== 'reviewed'}
          end={<ComplianceStatus s={v.compliance_status} />}
          last={!hasReport && !chat.length}
        >
          <ComplianceList items={findings} />
          {v.compliance_note ? (
            <T v="small" muted>
              {`یادداشت بررسی: ${v.compliance_note}`}
            </T>
          ) : null}
          {can_review_compliance && <ComplianceDecide id={v.id} look={look} />}
        </SectionFold>
      )}
      {hasReport && <ReportFold v={v} last={!chat.length} />}
      {chat.length > 0 && (
        <SectionFold last title="گفت‌وگو با دستیار" n={`${fa(asked)} پرسش`}>
          {chat.map(({ role, text }, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: turns have no id and never change
            <Bubble key={at} role={role} text={text} />
          ))}
        </SectionFold>
      )}
    </Card>
  );
}
