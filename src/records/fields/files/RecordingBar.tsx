import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '@/core/controls';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useRecordingState } from '@/platform/audio';
import type { Recording } from '@/platform/audio/types';
import { soundTime } from './soundTime';
import type { RecorderHandle } from './useRecorder';

const WIDE = 720;

/** Shows the recording that runs, and ends it. */
export function RecordingBar({ rec }: { rec: RecorderHandle }) {
  return rec.recorder && <Running recorder={rec.recorder} rec={rec} />;
}

function Running({ recorder, rec: { stop, stopping } }: { recorder: Recording; rec: RecorderHandle }) {
  const { c } = useTheme();
  const { width } = useWindowDimensions();
  const { running, seconds } = useRecordingState(recorder);

  // the microphone was taken away: what was said until then is kept
  const ended = useEffectEvent(stop);
  useEffect(() => {
    if (!running) ended();
  }, [running]);

  return (
    <Row wrap gap={space.s3}>
      <T bold color={c.red}>
        {`● در حال ضبط ${soundTime(seconds)}`}
      </T>
      <View style={[styles.end, width < WIDE && styles.wide]}>
        <Button kind="danger" icon="stop" title="پایان ضبط" busy={stopping} onPress={stop} />
      </View>
    </Row>
  );
}

const styles = StyleSheet.create({
  // below the time where both don't fit beside each other
  end: { flexBasis: 136 },
  wide: { flexGrow: 1 },
});
