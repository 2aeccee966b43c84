import { StyleSheet, View } from 'react-native';
import { fa, when } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { ChangedValue, VisitChange } from '@/review/VisitDetail';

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
            <T key={one.field} v="small">
              {`${one.label}: `}
              <T v="small" muted>
                {written(one.old)}
              </T>
              {` ← ${written(one.new)}`}
            </T>
          ))}
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({ change: { gap: space.s1 } });
