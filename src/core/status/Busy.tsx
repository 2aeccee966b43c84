import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

export function Loading({ label }: { label?: string }) {
  const { c } = useTheme();
  return (
    <View style={styles.loading}>
      <ActivityIndicator color={c.blue} />
      {label && (
        <T v="small" muted center>
          {label}
        </T>
      )}
    </View>
  );
}

/** Work goes on while the rest of the screen stays usable. */
export function Busy({ label }: { label: string }) {
  const { c } = useTheme();
  return (
    <View style={styles.busy} aria-live="polite">
      <ActivityIndicator size="small" color={c.blue} />
      <T v="small" color={c.blue} style={styles.shrink}>
        {label}
      </T>
    </View>
  );
}

/** Seconds since it appeared: waiting feels shorter when something moves. */
export function Elapsed({ hint }: { hint?: string }) {
  const [since] = useState(() => Date.now());
  const [now, setNow] = useState(since);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, []);
  const seconds = `${fa(Math.floor((now - since) / 1000))} ثانیه`;
  return (
    <T v="xs" muted>
      {hint ? `${seconds} · ${hint}` : seconds}
    </T>
  );
}

const styles = StyleSheet.create({
  loading: { padding: space.s6, gap: space.s3, alignItems: 'center' },
  busy: { flexDirection: 'row', alignItems: 'center', gap: space.s2 },
  shrink: { flexShrink: 1 },
});
