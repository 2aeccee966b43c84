import { StyleSheet, View } from 'react-native';
import { ApiError } from '@/core/client';
import { Button, useOneAtATime } from '@/core/controls';
import { T, useSpoken } from '@/core/text';
import { space } from '@/core/theme';
import { Banner } from './Banner';
import { errorText } from './errorText';

export interface ErrorViewProps {
  error: unknown;
  /** The button is busy until the promise that this gives has settled. */
  retry?: () => unknown;
}

/** The server would answer the same again. */
const FINAL = [400, 403, 404, 422];

export function ErrorView({ error, retry }: ErrorViewProps) {
  const [busy, run] = useOneAtATime();
  const status = error instanceof ApiError ? error.status : undefined;
  const text = status === 422 ? 'پیدا نشد.' : errorText(error);
  useSpoken(text);

  return (
    <Banner tone="red" icon="alert-circle-outline">
      <View style={styles.content}>
        <T>{text}</T>
        {retry && !(status !== undefined && FINAL.includes(status)) && (
          <View style={styles.start}>
            <Button title="تلاش دوباره" small busy={busy} onPress={() => run(async () => retry())} />
          </View>
        )}
      </View>
    </Banner>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: space.s2 },
  start: { alignSelf: 'flex-start' },
});
