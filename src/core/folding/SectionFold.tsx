import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { Folding } from './Folding';

export interface SectionFoldProps {
  title: string;
  /** A number is written in Persian digits, a text as it stands. */
  n?: number | string | null;
  end?: ReactNode;
  /** How it starts. */
  open?: boolean;
  /** No divider under it. */
  last?: boolean;
  children: ReactNode;
}

/** One of several sections that stand under each other, with a divider between them. */
export function SectionFold({ title, n, end, open = false, last, children }: SectionFoldProps) {
  const { c } = useTheme();
  return (
    <View style={!last && { borderBottomWidth: 1, borderBottomColor: c.line2 }}>
      <Folding
        openAtFirst={open}
        closedIcon="chevron-left"
        openIcon="chevron-down"
        title={
          <T v="label">
            {title}
            {n != null && n !== '' && (
              <T v="small" muted>
                {`  ${typeof n === 'number' ? fa(n) : n}`}
              </T>
            )}
          </T>
        }
        end={end}
        headStyle={styles.head}
        bodyStyle={styles.body}
      >
        {children}
      </Folding>
    </View>
  );
}

SectionFold.isRow = true;

const styles = StyleSheet.create({
  head: { minHeight: space.tap, paddingVertical: space.s2 },
  body: { gap: space.s3, paddingBottom: space.s3 },
});
