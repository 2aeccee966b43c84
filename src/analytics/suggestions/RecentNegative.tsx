import { StyleSheet, View } from 'react-native';
import { FoldCard } from '@/core/folding';
import { jdate } from '@/core/format';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { BadRating } from './SuggestionReport';

/** What reps last said against a suggestion. */
export function RecentNegative({ ratings }: { ratings: readonly BadRating[] }) {
  return (
    <FoldCard title="آخرین بازخورد‌های منفی" n={ratings.length}>
      {ratings.length === 0 ? (
        <T v="small" muted>
          موردی نیست.
        </T>
      ) : (
        ratings.map((rating) => <Rating key={rating.id} of={rating} />)
      )}
    </FoldCard>
  );
}

function Rating({ of: { created_at, rep, cid, doctor, focus, reason, note } }: { of: BadRating }) {
  const { c } = useTheme();
  const open = () => openPage(`/customer/doctor/${cid}`);
  return (
    <View style={styles.line}>
      <T v="small" muted style={styles.day}>
        {jdate(created_at)}
      </T>
      <T v="small" style={styles.text}>
        <T v="small" bold>
          {rep?.name ?? ''}
        </T>
        {' درباره '}
        {doctor?.title ? (
          <T v="small" color={c.blue} role="link" onPress={open}>
            {doctor.title}
          </T>
        ) : (
          '—'
        )}
        {`${focus ? ` (${focus})` : ''}: ${reason ?? ''}${note ? `؛ «${note}»` : ''}`}
      </T>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: space.s2, paddingBottom: space.s2 },
  day: { width: 72 },
  text: { flex: 1 },
});
