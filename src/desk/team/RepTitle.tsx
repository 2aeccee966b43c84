import { StyleSheet } from 'react-native';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import type { TeamRep } from './TeamKpiRow';

/** A rep's name, and the area beside it where both have room. */
export function RepTitle({ of: { name, area } }: { of: TeamRep }) {
  return (
    <Row texts>
      <T bold numberOfLines={1} style={styles.name}>
        {name}
      </T>
      {!!area && (
        <T v="xs" muted numberOfLines={1} style={styles.name}>
          {area}
        </T>
      )}
    </Row>
  );
}

const styles = StyleSheet.create({ name: { maxWidth: '100%' } });
