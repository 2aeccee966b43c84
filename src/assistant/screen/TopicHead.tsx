import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';

interface TopicHeadProps {
  /** Missing until the server has named it. */
  title: string | undefined;
  /** What the assistant knows of it. */
  text: string | null | undefined;
  /** Buttons. */
  children: ReactNode;
}

export function TopicHead({ title, text, children }: TopicHeadProps) {
  return (
    <Row style={styles.head}>
      <View style={styles.texts}>
        <T v="small" muted>
          موضوع گفت‌وگو
        </T>
        <T bold role="heading">
          {title || '…'}
        </T>
        {text ? (
          <T v="small" muted>
            {text}
          </T>
        ) : null}
      </View>
      <View style={styles.end}>{children}</View>
    </Row>
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'flex-start' },
  texts: { flex: 1, gap: 2 },
  end: { gap: space.s2, alignItems: 'flex-end' },
});
