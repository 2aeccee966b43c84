import { View } from 'react-native';
import { Button, IconButton } from '@/core/controls';
import { fa } from '@/core/format';
import { Card } from '@/core/layout';
import { rows, useApi } from '@/core/reads';
import { Badge, Empty, ErrorView, Loading } from '@/core/status';
import { T } from '@/core/text';
import { isApprox, type MapFocus, type Point } from '@/services/map';
import { distanceText } from './distanceText';
import { MapRow } from './MapRow';
import type { NearDoctor } from './NearDoctor';
import { useSearchPoint } from './useSearchPoint';

/** What the map and its lists tell of a doctor and the shown day. */
export type NearDoctorState = 'planned' | 'adding' | 'free';

export interface NearDoctorsProps {
  day: string;
  /** Whose doctors a manager looks at. */
  repParam: string | null;
  canEdit: boolean;
  /** The middle of the map, once that is known. */
  centre: () => Point | null;
  /** Where the phone is, to be shown on the map; null when that can't be told. */
  onMe: (me: Point | null) => void;
  onFocus: (focus: Omit<MapFocus, 'nonce'>) => void;
  /** Fails when the doctor wasn't added. */
  onAdd: (doctor: number) => Promise<unknown>;
  stateOf: (doctor: number) => NearDoctorState;
}

/** Doctors around the user who should be visited again. */
export function NearDoctors({ day, repParam, centre, onMe, ...row }: NearDoctorsProps) {
  const { point, isSearching, search } = useSearchPoint(centre, onMe);
  const near = useApi<NearDoctor[]>(point ? '/near' : null, {
    lat: point?.lat,
    lng: point?.lng,
    d: day,
    rep: repParam,
  });
  const doctors = rows(near.data);
  return (
    <Card>
      <Button
        kind="primary"
        icon="map-marker-radius-outline"
        title="پزشکان نزدیک من"
        busy={isSearching}
        onPress={search}
      />
      <T v="small" muted>
        {point ? point.how : 'از موقعیت دستگاه؛ در نبود آن، مرکز نقشه.'}
      </T>
      {point && near.isPending && <Loading />}
      {near.isError && <ErrorView error={near.error} retry={near.refetch} />}
      {near.data && doctors.length === 0 && (
        <Empty icon="map-marker-check-outline" text="پزشک عقب‌افتاده یا نزدیک سررسیدی در این نزدیکی نیست." />
      )}
      {doctors.length > 0 && (
        <View>
          {doctors.map((doctor, at) => (
            <DoctorRow key={doctor.id} doctor={doctor} last={at === doctors.length - 1} {...row} />
          ))}
        </View>
      )}
    </Card>
  );
}

interface DoctorRowProps extends Pick<NearDoctorsProps, 'canEdit' | 'onFocus' | 'onAdd' | 'stateOf'> {
  doctor: NearDoctor;
  last: boolean;
}

function DoctorRow({ doctor, last, canEdit, onFocus, onAdd, stateOf }: DoctorRowProps) {
  const { id, name, rank, geo, dist, hours, closed, lat, lng } = doctor;
  const open = hours ? `مطب ${fa(hours)}` : closed ? 'این روز مطب ندارد' : 'ساعت نامشخص';
  const where = dist == null ? '' : `${isApprox(geo) ? 'حدود ' : ''}${distanceText(dist)}`;
  const state = stateOf(id);
  const button = (
    <IconButton
      small
      icon="plus"
      label="افزودن به برنامه"
      busy={state === 'adding'}
      // the screen has told of a failure
      onPress={() => onAdd(id).catch(() => {})}
    />
  );
  return (
    <MapRow
      last={last}
      name={name}
      rank={rank}
      meta={[where, open].filter(Boolean).join(' | ')}
      end={canEdit && (state === 'planned' ? <Badge label="در برنامه" tone="green" /> : button)}
      onPress={() => onFocus({ lat, lng, zoom: 16, doctor: id })}
    />
  );
}
