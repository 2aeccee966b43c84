import { useState } from 'react';
import { View } from 'react-native';
import { Chip } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, CardHeader, ListRow, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { GradeBadge } from '@/periods/cards';
import type { PeriodSelection, SuggestedDoctor } from '@/periods/model';
import { titleOf } from '@/services/customers';
import type { WaitingSelection } from '../PlanningQueue';

interface ComparisonProps {
  d: PeriodSelection;
  pending?: WaitingSelection;
}

/** How the choice differs from the doctors whom the rep targets now. */
export function Comparison({ d, pending }: ComparisonProps) {
  const dropped = d.suggestions.filter(({ why }) => why?.includes('در لیست هدف'));
  return (
    <Card>
      <CardHeader title="در مقایسه با لیست هدف فعلی" />
      {pending ? (
        <Row wrap>
          <Badge tone={pending.new > 0 ? 'blue' : 'neutral'} label={`${fa(pending.new)} پزشک تازه`} />
          <Badge
            tone={pending.dropped > 0 ? 'amber' : 'neutral'}
            label={`${fa(pending.dropped)} پزشک کنار گذاشته`}
          />
        </Row>
      ) : (
        <T muted>
          {d.state.status === 'submitted'
            ? 'مقایسه در دسترس نیست.'
            : 'پس از تأیید، لیست هدف مدرپ همین انتخاب است.'}
        </T>
      )}
      {dropped.length > 0 && <Dropped rows={dropped} />}
    </Card>
  );
}

const SHOWN = 5;

function Dropped({ rows }: { rows: readonly SuggestedDoctor[] }) {
  const [isOpen, setOpen] = useState(false);
  const shown = isOpen ? rows : rows.slice(0, SHOWN);
  return (
    <View style={{ gap: space.s2 }}>
      <T v="label">پزشکان لیست هدف که انتخاب نشده‌اند</T>
      <View>
        {shown.map(({ cid, name, grade, kol, specialty, city }, at) => (
          <ListRow
            key={cid}
            last={at === shown.length - 1}
            href={{ pathname: '/customer/[ctype]/[cid]', params: { ctype: 'doctor', cid } }}
            start={<GradeBadge grade={grade} kol={kol} />}
            title={<T numberOfLines={1}>{titleOf({ ctype: 'doctor', name })}</T>}
            meta={[specialty, city].filter(Boolean).join(' · ')}
          />
        ))}
      </View>
      {rows.length > SHOWN && (
        <Chip
          label={isOpen ? 'نمایش کمتر' : `نمایش همه (${fa(rows.length)})`}
          onPress={() => setOpen(!isOpen)}
        />
      )}
    </View>
  );
}
