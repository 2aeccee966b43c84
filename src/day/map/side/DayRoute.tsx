import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { figure } from '@/core/reads';
import { Badge, type BadgeProps, Empty } from '@/core/status';
import { T } from '@/core/text';
import { isApprox, type MapFocus, type OrderedStop, orderRoute, type RouteStop } from '@/services/map';
import { useOpenInMaps } from '@/services/map-apps';
import { MapRow } from './MapRow';
import { routeNote } from './routeNote';

const STATES: Readonly<Record<string, BadgeProps | undefined>> = {
  done: { label: 'انجام شد', tone: 'green' },
  missed: { label: 'انجام نشد', tone: 'red' },
  planned: { label: 'برنامه', tone: 'blue' },
};

interface DayRouteProps {
  route: readonly RouteStop[];
  mode: string | null | undefined;
  isRep: boolean;
  onFocus: (focus: Omit<MapFocus, 'nonce'>) => void;
}

/** The day's visits in the order of the way. */
export function DayRoute({ route, mode, isRep, onFocus }: DayRouteProps) {
  const openInMaps = useOpenInMaps();
  const { width, fontScale } = useWindowDimensions();
  const note = routeNote(route.length, mode, isRep);
  const stops = orderRoute(route);
  const focus = ({ lat, lng, geo, ctype, cid }: OrderedStop) =>
    onFocus({ lat, lng, zoom: isApprox(geo) ? 13 : 16, doctor: ctype === 'doctor' ? cid : undefined });
  return (
    <Card>
      <CardHeader title="مسیر برنامه روز" />
      {note && (
        <T v="small" muted>
          {note}
        </T>
      )}
      {stops.length === 0 && (
        <Empty icon="map-marker-path" text="برای این روز ویزیت موقعیت‌دار در برنامه نیست." />
      )}
      <View>
        {stops.map((stop, at) => (
          <MapRow
            key={stop.id}
            last={at === stops.length - 1}
            start={
              <T bold style={styles.time}>
                {stop.time ? fa(stop.time) : '—'}
              </T>
            }
            name={figure(stop.num) ? `${fa(stop.num)}. ${stop.name}` : stop.name}
            meta={isApprox(stop.geo) && aboutWhere(stop.geo)}
            end={
              <Row style={width < NARROW * fontScale && styles.stacked}>
                <State state={stop.state} />
                <IconButton
                  small
                  icon="navigation-variant-outline"
                  label="مسیریابی"
                  onPress={() => openInMaps({ lat: stop.lat, lng: stop.lng, label: stop.name })}
                />
              </Row>
            }
            onPress={() => focus(stop)}
          />
        ))}
      </View>
    </Card>
  );
}

const aboutWhere = (geo: string | null | undefined) =>
  geo === 'city' ? 'موقعیت تقریبی (مرکز شهر)' : 'موقعیت تقریبی (داروخانه مرتبط)';

function State({ state }: Pick<RouteStop, 'state'>) {
  const badge = STATES[state];
  return badge ? <Badge {...badge} /> : null;
}

/** Below this width long names need the room that the state takes beside the button. */
const NARROW = 280;

const styles = StyleSheet.create({ time: { minWidth: 40 }, stacked: { flexDirection: 'column', gap: 4 } });
