import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { fa, jdate } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Badge, type BadgeProps } from '@/core/status';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { type Delegation, isLive, roleName } from './Delegation';
import { daysText } from './daysText';

const STATES: Partial<Record<string, BadgeProps>> = {
  active: { label: 'فعال', tone: 'green' },
  upcoming: { label: 'آینده', tone: 'blue' },
  ended: { label: 'پایان‌یافته' },
  revoked: { label: 'لغوشده', tone: 'red' },
};

interface DelegationCardProps {
  d: Delegation;
  /** From whom the user sees it. */
  side: 'made' | 'held';
  /** The user: others' delegations say who made them. */
  meId?: string;
  children?: ReactNode;
}

/** One delegation: between whom, which work, for whom and how long. */
export function DelegationCard({ d, side, meId, children }: DelegationCardProps) {
  const { c } = useTheme();
  const today = useToday();
  const { delegate, grantor, grantor_id, caps_fa, rep_names, note, revoked_at, state } = d;
  const isMade = side === 'made';
  const { span, left } = daysText(d, today);
  const live = isLive(d);
  const other = isMade ? delegate : grantor;
  const isOthers = isMade && meId !== undefined && String(grantor_id) !== meId;
  return (
    <Card style={!live && styles.over}>
      <Row>
        <Icon
          name={isMade ? 'account-arrow-left-outline' : 'account-arrow-right-outline'}
          color={live ? c.blue : undefined}
        />
        <View style={styles.who}>
          <T bold>{`${isMade ? 'به' : 'از طرف'} ${other?.name || fa(other?.id)}`}</T>
          {isMade && delegate?.role && (
            <T v="xs" muted>
              {roleName(delegate.role)}
            </T>
          )}
          {isOthers && (
            <T v="xs" muted>
              {`سپرده‌شده توسط ${grantor?.name || fa(grantor_id)}`}
            </T>
          )}
        </View>
        <Badge {...(STATES[state] ?? { label: state })} />
      </Row>
      <Row wrap>
        {(caps_fa ?? []).map((task) => (
          <Badge key={task} label={task} tone="teal" />
        ))}
      </Row>
      <T v="small">{rep_names?.length ? `مدرپ‌ها: ${rep_names.join('، ')}` : 'همه تیم'}</T>
      <T v="small" muted>
        {`${span} `}
        {/* a number right after a date: the letters keep them apart */}
        <T v="small" bold>
          {left}
        </T>
      </T>
      {!!note && (
        <T v="small" muted numberOfLines={3}>
          {`توضیح: ${note}`}
        </T>
      )}
      {!!revoked_at && (
        <T v="xs" muted>
          {`لغو در ${jdate(revoked_at)}`}
        </T>
      )}
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({ over: { opacity: 0.8 }, who: { flex: 1 } });
