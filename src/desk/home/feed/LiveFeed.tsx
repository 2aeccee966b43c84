import type { Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Empty } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { type FeedLine, type LiveEvent, pageOf } from './lines';
import { useFeed } from './useFeed';

/** What the team is doing now. */
export function LiveFeed({ initial }: { initial: readonly LiveEvent[] }) {
  const lines = useFeed(initial);
  if (lines.length === 0) return <Empty icon="pulse" text="رویدادی نیست." />;
  return (
    <View>
      {lines.map((line, at) => (
        <Line key={line.id} of={line} last={at === lines.length - 1} />
      ))}
    </View>
  );
}

function Line({ of, last }: { of: FeedLine; last: boolean }) {
  const { c } = useTheme();
  const { time, actor, text, ref, times } = of;
  const page = pageOf(ref) as Href | undefined;
  const look = [styles.line, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }];
  const content = (
    <>
      <T v="xs" muted style={styles.time}>
        {fa(time)}
      </T>
      <T v="small" color={page ? c.blue : undefined} style={styles.text}>
        {actor && (
          <T v="small" bold color={page ? c.blue : undefined}>
            {`${actor} `}
          </T>
        )}
        {text}
        {times > 1 && (
          <T v="xs" muted>
            {` (${fa(times)} بار)`}
          </T>
        )}
      </T>
    </>
  );
  if (!page) return <View style={look}>{content}</View>;
  return (
    <Press
      role="link"
      onPress={() => openPage(page)}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {content}
    </Press>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s2, paddingVertical: space.s2 },
  time: { width: 40, lineHeight: 21 },
  text: { flex: 1 },
  pressed: { opacity: 0.6 },
});
