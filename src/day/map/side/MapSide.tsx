import { View } from 'react-native';
import { space } from '@/core/theme';
import type { RouteStop } from '@/services/map';
import { DayRoute } from './DayRoute';
import { MapLegend } from './MapLegend';
import { NearDoctors, type NearDoctorsProps } from './NearDoctors';

interface MapSideProps extends NearDoctorsProps {
  route: readonly RouteStop[];
  routeMode: string | null | undefined;
}

/** Beside the map, on a phone under it. */
export function MapSide({ route, routeMode, ...near }: MapSideProps) {
  return (
    <View style={{ gap: space.s4 }}>
      <NearDoctors {...near} />
      <DayRoute route={route} mode={routeMode} isRep={near.repParam === null} onFocus={near.onFocus} />
      <MapLegend />
    </View>
  );
}
