import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ListRow, type ListRowProps } from '@/core/layout';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { space } from '@/core/theme';

interface MapRowProps extends Pick<ListRowProps, 'start' | 'end' | 'last'> {
  name: string;
  /** In small letters behind the name. */
  rank?: string | null;
  meta?: ReactNode;
  /** Shows it on the map. */
  onPress: () => void;
}

/** Somebody who is on the map. The buttons at the end are none of what moves the map there. */
export function MapRow({ name, rank, meta, onPress, ...row }: MapRowProps) {
  return (
    <View role="group" aria-label={name}>
      <ListRow
        {...row}
        title={
          <Press role="button" onPress={onPress} style={styles.texts}>
            <T numberOfLines={2}>
              {name}
              {rank ? (
                <>
                  {'  '}
                  <T v="small" muted ltr>
                    {rank}
                  </T>
                </>
              ) : null}
            </T>
            {meta ? (
              <T v="small" muted>
                {meta}
              </T>
            ) : null}
          </Press>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({ texts: { minHeight: space.tap, justifyContent: 'center' } });
