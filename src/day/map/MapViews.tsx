import { type RefObject, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { useWide } from '@/core/data';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { type ApiRead, isTakenAway } from '@/core/reads';
import { ErrorView, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { PlanOps } from '@/day/plans';
import { splitRef } from '@/services/customers';
import { DayMapPage, isPlanned, type MapFocus, type Point } from '@/services/map';
import { useOpenInMaps } from '@/services/map-apps';
import { RepSwitcher, type ShownRep } from '@/services/selects';
import type { DayMapData } from './DayMapData';
import { DayRow } from './DayRow';
import { AT_FIRST, LayerChips } from './LayerChips';
import { mapHeight, unplacedNote, wholeLayers } from './layers';
import { MapSide } from './side';
import { useAdds } from './useAdds';

const ABOUT = 'پزشکان هدف، مسیر برنامه روز و ورود‌های ثبت‌شده؛ داروخانه‌ها و مراکز با موقعیت دقیق';

interface MapViewsProps {
  read: ApiRead<DayMapData>;
  data: DayMapData;
  shown: ShownRep;
  /** The day in the address. */
  asked: string | undefined;
  ops: PlanOps;
  /** Writes a day or a rep into the address. */
  choose: (address: { d?: string; rep?: string }) => void;
  scroll: RefObject<ScrollView | null>;
}

/** The map and what belongs to it. While another day or rep is on its way, this one can only be left. */
export function MapViews({ read, data, shown, asked, ops, choose, scroll }: MapViewsProps) {
  const { c } = useTheme();
  const beside = useWide(860);
  const height = mapHeight(useWindowDimensions().height, beside);
  const openInMaps = useOpenInMaps();
  const [chosen, setChosen] = useState(AT_FIRST);
  const [fitAll, setFitAll] = useState(0);
  const [focus, setFocus] = useState<MapFocus | null>(null);
  const [me, setMe] = useState<Point | null>(null);
  const centre = useRef<Point>(null);
  const top = useRef(0);

  const layers = wholeLayers(data.data);
  const today = useToday();
  const day = data.day || layers.day || asked || today;
  const isOld = read.isPrevious || isTakenAway(read);
  const canEdit = !!layers.can_edit && !isOld;
  const note = unplacedNote(layers);
  const fitKey = `${data.rep.id}|${day}`;
  const { adding, add } = useAdds(ops, read, { day, fitKey, canEdit });

  const open = (customer: string) => {
    const ref = splitRef(customer);
    if (ref) openPage(`/customer/${ref.ctype}/${ref.cid}` as '/');
  };
  const look = (to: Omit<MapFocus, 'nonce'>) => setFocus({ ...to, nonce: Date.now() });

  return (
    <>
      {/* close together, so that the map begins in the upper half of a small phone */}
      <View style={styles.controls}>
        <DayRow day={(isOld && asked) || day} repParam={shown.repParam} onDay={(d) => choose({ d })}>
          <RepSwitcher chip reps={data.reps} value={shown.rid} onChange={(rep) => choose({ rep })} />
        </DayRow>
        <LayerChips layers={layers} shown={chosen} onChange={setChosen} />
        <View>
          {note !== '' && (
            <T v="xs" muted>
              {ABOUT}
            </T>
          )}
          <Row wrap>
            <T v="xs" muted color={note ? c.amber : undefined} style={styles.about}>
              {note || ABOUT}
            </T>
            <Button
              small
              icon="fit-to-page-outline"
              title="نمایش همه"
              onPress={() => setFitAll((count) => count + 1)}
            />
          </Row>
        </View>
      </View>
      {read.error && <ErrorView error={read.error} retry={read.refetch} />}
      <View
        onLayout={({ nativeEvent }) => {
          top.current = nativeEvent.layout.y;
        }}
      >
        <View style={beside ? styles.beside : styles.stacked}>
          <View aria-busy={isOld} style={beside && styles.map}>
            <Card style={styles.card}>
              <DayMapPage
                {...layers}
                {...chosen}
                canEdit={canEdit}
                adding={adding}
                fitKey={fitKey}
                fitAll={fitAll}
                focus={focus}
                me={me}
                colors={{
                  overdue: c.red,
                  soon: c.amber,
                  ok: c.green,
                  route: c.blue,
                  violet: c.violet,
                  teal: c.teal,
                  navy: c.navy,
                  accent: c.accent,
                  cyan: c.brandCyan,
                }}
                height={height}
                onAdd={add}
                onOpen={open}
                onNavigate={(lat, lng, label) => openInMaps({ lat, lng, label })}
                onCenter={(lat, lng) => {
                  centre.current = { lat, lng };
                }}
              />
            </Card>
            {/* some phones close the app over a web view that is drawn half transparent itself */}
            {isOld && <View style={[StyleSheet.absoluteFill, styles.veil, { backgroundColor: c.bg }]} />}
          </View>
          <View style={beside && styles.side}>
            <Stale on={isOld}>
              <MapSide
                day={day}
                repParam={shown.isRep ? null : String(data.rep.id)}
                route={layers.route}
                routeMode={layers.route_mode}
                canEdit={canEdit}
                centre={() => centre.current}
                onMe={(here) => {
                  setMe(here);
                  if (here) look({ ...here, zoom: 14 });
                }}
                onFocus={(to) => {
                  look(to);
                  // on a phone the map lies above what was tapped
                  if (!beside) scroll.current?.scrollTo({ y: top.current - space.s2 });
                }}
                onAdd={(doctor) => add(`doctor:${doctor}`)}
                stateOf={(doctor) => {
                  const customer = `doctor:${doctor}`;
                  if (isPlanned(layers.route, customer)) return 'planned';
                  return adding.includes(customer) ? 'adding' : 'free';
                }}
              />
            </Stale>
          </View>
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  controls: { gap: space.s3 },
  // with large letters the button goes below it
  about: { flexGrow: 1, flexShrink: 1, flexBasis: 160 },
  beside: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s4 },
  stacked: { gap: space.s4 },
  map: { flex: 2 },
  side: { flex: 1 },
  veil: { opacity: 0.6 },
  card: { padding: 0, overflow: 'hidden' },
});
