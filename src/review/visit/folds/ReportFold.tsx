import { StyleSheet, View } from 'react-native';
import { SectionFold } from '@/core/folding';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { AttachmentFile, AttachmentImage, VoicePlayer } from '@/records/fields/files';
import type { Visit } from '@/review/VisitDetail';

/** The report as it was given: its text, and what was recorded and attached. */
export function ReportFold({ v, last }: { v: Visit; last: boolean }) {
  const { c } = useTheme();
  const files = v.attachments ?? [];
  const voices = files.filter(({ kind }) => kind === 'voice');
  const images = files.filter(({ kind }) => kind === 'image');
  const others = files.filter(({ kind }) => kind !== 'voice' && kind !== 'image');
  return (
    <SectionFold title="متن و پیوست‌ها" n={files.length || null} last={last}>
      {v.transcript ? (
        <View style={styles.item}>
          <T v="label">
            {'متن گزارش '}
            {voices.length > 0 && (
              <T v="small" muted>
                (پیاده‌شده از پیام‌های صوتی)
              </T>
            )}
          </T>
          <View style={[styles.text, { backgroundColor: c.surface2 }]}>
            <T selectable>{v.transcript}</T>
          </View>
        </View>
      ) : null}
      {voices.map(({ id, url, transcript }, at) => (
        <View key={id} style={styles.item}>
          <Row>
            <Icon name="microphone-outline" size={18} />
            <T v="small">{`پیام ${fa(at + 1)}`}</T>
            <VoicePlayer url={url} />
          </Row>
          {transcript ? (
            <T v="small" muted>
              {transcript}
            </T>
          ) : null}
        </View>
      ))}
      {images.length > 0 && (
        <Row wrap style={styles.images}>
          {images.map(({ id, url, name, caption }) => (
            <View key={id} style={styles.image}>
              <AttachmentImage url={url} name={name} size={IMAGE} />
              {caption ? (
                <T v="xs" muted numberOfLines={2}>
                  {caption}
                </T>
              ) : null}
            </View>
          ))}
        </Row>
      )}
      {others.map(({ id, url, name, size }) => (
        <AttachmentFile key={id} url={url} name={name} size={size} />
      ))}
    </SectionFold>
  );
}

const IMAGE = 96;

const styles = StyleSheet.create({
  item: { gap: space.s1 },
  text: { padding: space.s3, borderRadius: radius.sm },
  images: { alignItems: 'flex-start' },
  image: { width: IMAGE, gap: space.s1 },
});
