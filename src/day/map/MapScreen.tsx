import { router, useLocalSearchParams } from 'expo-router';
import { useRef } from 'react';
import type { ScrollView } from 'react-native';
import { Screen } from '@/core/layout';
import { useApi } from '@/core/reads';
import { ErrorView, Loading } from '@/core/status';
import { NoRep, useShownRep } from '@/services/selects';
import { useNewDay, usePlanOps } from '../plans';
import type { DayMapData } from './DayMapData';
import { MapViews } from './MapViews';

type Address = Partial<Record<'d' | 'rep', string>>;

/** A rep's customers on the map, with the route of a day. Managers see that of any rep of their team. */
export function MapScreen() {
  const { d, rep } = useLocalSearchParams<Address>();
  const shown = useShownRep(rep);
  const read = useApi<DayMapData>(
    shown.rid === null ? null : '/map',
    { d: d || undefined, rep: shown.repParam },
    { keepPrevious: true },
  );
  const { data } = read;
  // what is on screen belongs to this rep, whoever was chosen since. Only who isn't in the day's plan can be added
  const ops = usePlanOps(
    shown.isRep ? null : String(data?.rep.id ?? shown.rid ?? ''),
    data?.data && { day: data.data.day, plans: [] },
  );
  const scroll = useRef<ScrollView>(null);
  useNewDay(d);

  if (!data)
    return (
      <Screen title={shown.isRep ? 'نقشه مشتریان' : 'نقشه'}>
        {shown.rid === null ? (
          <NoRep shown={shown} />
        ) : read.error ? (
          <ErrorView error={read.error} retry={read.refetch} />
        ) : (
          <Loading />
        )}
      </Screen>
    );
  return (
    <Screen
      title={shown.isRep ? 'نقشه مشتریان' : `نقشه ${data.rep.name}`}
      refreshing={read.isRefetching}
      onRefresh={read.refetch}
      holdsMap
      scrollRef={scroll}
    >
      <MapViews
        read={read}
        data={data}
        shown={shown}
        asked={d || undefined}
        ops={ops}
        choose={(address) => router.setParams(address)}
        scroll={scroll}
      />
      {ops.promptNode}
    </Screen>
  );
}
