import { View } from 'react-native';
import { jdate } from '@/core/format';
import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type BiParams, faText } from '../context';
import type { BiDrillAnswer } from './BiDrillAnswer';

/** What the records are, and what they were narrowed by. */
export function DrillHead({ p, answer }: { p: BiParams; answer: BiDrillAnswer }) {
  const { period, scope, chips } = answer.context ?? {};
  const days = period && period.key !== 'custom' && `${jdate(period.start)} تا ${jdate(period.end)}`;
  const badges = [
    ...(chips ?? []).map(({ label }) => label),
    p.bucket && `ویزیت در بازه: ${p.bucket === '4' ? '۴ یا بیشتر' : faText(p.bucket)}`,
    p.top === '1' && 'فقط پزشکان A و KOL',
  ].filter((label): label is string => !!label);
  return (
    <View style={{ gap: space.s1 }}>
      <T v="h2" role="heading">
        {answer.title}
      </T>
      {p.sub && (
        <T v="small" muted>
          {`از: ${faText(p.sub)}`}
        </T>
      )}
      <T v="xs" muted>
        {[period?.label, days, scope].filter(Boolean).join(' · ')}
      </T>
      {badges.length > 0 && (
        <Row wrap>
          {badges.map((label) => (
            <Badge key={label} label={label} tone="blue" />
          ))}
        </Row>
      )}
    </View>
  );
}
