import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Row } from '@/core/layout';
import { Icon, type IconName, T } from '@/core/text';
import { radius, space, type ToneName, useTheme } from '@/core/theme';

interface NoteProps {
  title: string;
  icon: IconName;
  tone: ToneName;
  text: string;
  children?: ReactNode;
}

/** One thing that the companion has written down. */
export function Note({ title, icon, tone, text, children }: NoteProps) {
  const { fg, bg } = useTheme().tone(tone);
  return (
    <View style={[styles.box, { backgroundColor: bg, borderStartColor: fg }]}>
      <Row gap={space.s1}>
        <Icon name={icon} size={16} color={fg} />
        <T v="label" color={fg}>
          {title}
        </T>
      </Row>
      <T v="small" selectable>
        {text}
      </T>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.s1, padding: space.s3, borderStartWidth: 3, borderRadius: radius.sm },
});
