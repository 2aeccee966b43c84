import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card, Row } from '@/core/layout';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

interface PersonCardProps {
  /** In the round mark. */
  mark: ReactNode;
  name: string;
  about: string;
  /** Below the name. */
  children?: ReactNode;
  end?: ReactNode;
}

/** Who is signed in. */
export function PersonCard({ mark, name, about, children, end }: PersonCardProps) {
  const { c } = useTheme();
  return (
    <Card>
      <Row gap={space.s3}>
        <View style={[styles.mark, { backgroundColor: c.blueSoft }]}>{mark}</View>
        <View style={styles.texts}>
          <T v="title">{name}</T>
          <T v="small" muted>
            {about}
          </T>
          {children}
        </View>
        {end}
      </Row>
    </Card>
  );
}

const styles = StyleSheet.create({
  mark: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, alignItems: 'flex-start' },
});
