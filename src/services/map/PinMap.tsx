import type { StyleProp, ViewStyle } from 'react-native';
import { WebPage } from '@/platform/web-page';
import page from './page.json';
import type { MapView, PinMapData } from './types';
import { usePageLook } from './usePageLook';

interface PinMapProps extends PinMapData {
  /** Every view that the map comes to rest at, and where a tap sends it. */
  onMove: (view: MapView) => void;
  style?: StyleProp<ViewStyle>;
}

function isView(message: unknown): message is MapView {
  const { lat, lng, zoom } = (message ?? {}) as Partial<MapView>;
  return [lat, lng, zoom].every(Number.isFinite);
}

/** A map under a pin that stays in the middle. */
export function PinMap({ onMove, style, ...data }: PinMapProps) {
  const look = usePageLook();
  return (
    <WebPage
      drags
      isMap
      html={page.html}
      data={{ map: 'pin', ...look, ...data }}
      onMessage={(message) => {
        if (isView(message)) onMove(message);
      }}
      style={style}
    />
  );
}
