import { StyleSheet } from 'react-native';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import type { TeamRep } from './TeamKpiRow';

/** A rep's name and area, in one line. */
export function RepTitle({ of: { name, area } }: { of: TeamRep }) {
  return (
    <Row>
      <T bold numberOfLines={1} style={styles.name}>
        {name}
      </T>
      {!!area && (
        <T v="xs" muted numberOfLines={1} style={styles.area}>
          {area}
        </T>
      )}
    </Row>
  );
}

const styles = StyleSheet.create({
  // the area gives way, not the name
  name: { maxWidth: '100%' },
  area: { flexShrink: 1 },
});
