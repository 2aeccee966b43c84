import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAuthSource } from '@/core/files';
import { ratio } from '@/core/format';
import { Meter } from '@/core/kpi';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { usePlayer } from '@/platform/audio';
import { soundTime } from './soundTime';

/** So near to its end a sound begins anew. */
const END_S = 0.2;

/** Plays a sound of the server; `url` is its path there. */
export function VoicePlayer({ url }: { url: string }) {
  const { c } = useTheme();
  const { source, failed } = useAuthSource(url);
  const player = usePlayer(source);
  const { playing, position } = player;
  const total = Number.isFinite(player.duration) && player.duration > 0 ? player.duration : 0;
  const now = soundTime(position);

  const press = () => {
    if (playing) return player.pause();
    if (total && position >= total - END_S) player.seek(0);
    player.play();
  };

  return (
    <View style={styles.row}>
      <Press
        role="button"
        aria-label={playing ? 'توقف' : 'پخش'}
        disabled={!source}
        onPress={press}
        style={({ pressed }) => [
          styles.button,
          { backgroundColor: c.blueSoft, opacity: !source ? 0.5 : pressed ? 0.7 : 1 },
        ]}
      >
        {playing && player.buffering ? (
          <ActivityIndicator size="small" color={c.blue} />
        ) : (
          <Icon name={playing ? 'pause' : 'play'} size={22} color={c.blue} />
        )}
      </Press>
      <View style={styles.column}>
        <Meter frac={total ? position / total : 0} />
        {failed || player.failed ? (
          <T v="xs" color={c.red}>
            فایل صوتی باز نشد.
          </T>
        ) : (
          <T v="xs" muted>
            {total ? ratio(now, soundTime(total)) : now}
          </T>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', flexGrow: 1, flexShrink: 1, gap: space.s2 },
  button: {
    width: space.tap,
    height: space.tap,
    borderRadius: space.tap / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  column: { flex: 1, minWidth: 72, gap: space.s1 },
});
