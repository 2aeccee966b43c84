import { Ranks } from '@/core/badges';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { useUser } from '@/services/session';
import type { Customer } from '../Customer';
import { LineGradeChip, lineName } from '../editing';

/** How a customer is graded, how often it is visited, and on which lists it stands. */
export function ProfileBadges({ d }: { d: Customer }) {
  const { role } = useUser();
  const { c, lines, on_my_list } = d;
  const isDoctor = c.ctype === 'doctor';
  const exceptions = isDoctor && role === 'admin' ? (lines ?? []) : [];
  return (
    <Row wrap>
      {isDoctor && (c.grade_label ? <LineGradeChip of={c} /> : <Ranks d={c} />)}
      {!isDoctor && c.rating ? <Badge ltr label={fa(c.rating)} /> : null}
      {isDoctor && c.per_month ? (
        <Badge label={`${fa(c.per_month)} بار در ماه${c.freq == null ? '' : ' (دستی)'}`} />
      ) : null}
      {exceptions.map(
        (line) =>
          line.exception != null && (
            <Badge key={line.line} label={`${lineName(line)}: ${fa(line.exception)} بار در ماه (دستی)`} />
          ),
      )}
      {c.target && <Badge tone="blue" label="هدف" />}
      {role === 'rep' && on_my_list && <Badge tone="green" label="در فهرست من" />}
    </Row>
  );
}
