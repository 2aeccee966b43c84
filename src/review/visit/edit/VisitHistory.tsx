import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fa, when } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { ChangedValue, VisitChange } from '@/review/VisitDetail';
import { cutToChange } from './cutToChange';

const NONE = '—';

const written = (value: ChangedValue | undefined): string => {
  const text = Array.isArray(value) ? value.join('، ') : value;
  return text == null || text === '' ? NONE : typeof text === 'number' ? fa(text) : text;
};

/** What was changed since the visit was saved. */
export function VisitHistory({ history }: { history: readonly VisitChange[] | null | undefined }) {
  if (!history?.length) return null;
  return (
    <Card>
      <CardHeader title="تغییرات پس از ثبت" n={history.length} />
      {history.map(({ id, created_at, review, changes }) => (
        <View key={id} style={styles.change}>
          <T v="small" bold>
            {when(created_at)}
            {review?.review ? ' · پس از بررسی مدیر؛ دوباره منتظر تأیید' : ''}
          </T>
          {changes.map((one) => (
            <Changed key={one.field} of={one} />
          ))}
        </View>
      ))}
    </Card>
  );
}

/** One value, before and after. Of long ones only the place that differs shows until they are pressed. */
function Changed({ of }: { of: VisitChange['changes'][number] }) {
  const [isWhole, setWhole] = useState(false);
  const whole = [written(of.old), written(of.new)] as const;
  const cut = cutToChange(...whole);
  const isLong = cut[0] !== whole[0] || cut[1] !== whole[1];
  const [old, next] = isWhole ? whole : cut;
  const text = (
    <T v="small">
      {`${of.label}: `}
      <T v="small" muted>
        {old}
      </T>
      {` ← ${next}`}
    </T>
  );
  if (!isLong) return text;
  return (
    <Press role="button" aria-expanded={isWhole} onPress={() => setWhole(!isWhole)}>
      {text}
    </Press>
  );
}

const styles = StyleSheet.create({ change: { gap: space.s1 } });
