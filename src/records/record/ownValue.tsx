import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { VoicePlayer } from '../fields/files';
import type { OwnClip, OwnFieldRow } from '../looks';

/** What a record holds in one of its own fields: its text, the messages that were spoken there, or a dash. */
export function ownValue({ kind, text, files }: OwnFieldRow): ReactNode {
  if (kind !== 'voice' || !files?.length) return text || '—';
  return (
    <View style={styles.column}>
      {files.map((clip) => (
        <View key={clip.id} style={styles.clip}>
          <VoicePlayer url={clip.url} />
          <Transcript of={clip} />
        </View>
      ))}
    </View>
  );
}

function Transcript({ of: { transcript } }: { of: OwnClip }) {
  if (transcript) return <T v="small">{transcript}</T>;
  return (
    <T v="small" muted>
      {transcript === '' ? 'گفتاری در این پیام شنیده نشد.' : 'متن این پیام هنوز آماده نیست.'}
    </T>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s3 },
  clip: { gap: space.s1 },
});
