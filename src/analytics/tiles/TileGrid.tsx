import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWidth } from '@/core/layout';
import { type BiCtx, type BiMeta, type BiTile, useOpenDrill } from '../context';
import { InfoSheet } from './InfoSheet';
import { TileCard } from './TileCard';
import { GAP, tileRows } from './tileRows';

interface TileGridProps {
  tiles: readonly BiTile[];
  meta: BiMeta;
  ctx: BiCtx;
  /** What the period is compared with. */
  against: string | undefined;
  view: string;
  /** Something is wrong with a metric. */
  onIssue: (metric: string) => void;
}

/** The key figures of a page. */
export function TileGrid({ tiles, meta, ctx, against, view, onIssue }: TileGridProps) {
  const [width, onLayout] = useWidth();
  const [told, setTold] = useState<BiTile>();
  const [wrong, setWrong] = useState<string>();
  const openDrill = useOpenDrill(ctx, view);
  const open = ({ drill, metric, label }: BiTile) => openDrill({ metric: drill || metric }, label);
  const close = () => setTold(undefined);
  return (
    <View style={styles.grid} onLayout={onLayout}>
      {width > 0 &&
        tileRows(tiles, width).map((row, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
          <View key={at} style={styles.row}>
            {row.tiles.map((tile, nth) => (
              <TileCard
                // biome-ignore lint/suspicious/noArrayIndexKey: a metric may come twice
                key={nth}
                tile={tile}
                width={row.width}
                against={against}
                onPress={() => open(tile)}
                onInfo={() => setTold(tile)}
              />
            ))}
          </View>
        ))}
      <InfoSheet
        tile={told}
        def={told && meta.metrics[told.metric]}
        onClose={close}
        onRecords={() => {
          close();
          if (told) open(told);
        }}
        onIssue={() => {
          close();
          setWrong(told?.metric);
        }}
        // the report's sheet opens once this one has gone, or that would lose the keyboard
        onGone={() => {
          setWrong(undefined);
          if (wrong) onIssue(wrong);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { gap: GAP },
  row: { flexDirection: 'row', gap: GAP },
});
