import type { Marker } from 'leaflet';
import type { CheckinMark, DoctorMark, PlaceMark } from '@/services/map/dayMap';
import { isApprox, type OrderedStop } from '@/services/map/route';
import { openBubble, type Subject } from './bubble';
import { mark } from './marks';
import { persianNumber } from './number';

const DUE: Record<string, string> = { overdue: 'عقب از فرکانس', soon: 'نزدیک سررسید', ok: 'به‌موقع' };
const LABS = ['lab', 'distributor', 'fda'];

const aboutWhere = (geo: string | null | undefined) =>
  isApprox(geo) && (geo === 'city' ? 'موقعیت تقریبی (مرکز شهر)' : 'موقعیت تقریبی (داروخانه مرتبط)');

const faint = ({ geo }: { geo?: string | null }) => (isApprox(geo) ? 'faint' : '');

export function aboutDoctor(doctor: DoctorMark): Subject {
  const { id, due, rank, badge, specialty_fa } = doctor;
  const lines = [specialty_fa, DUE[due ?? ''], aboutWhere(doctor.geo)];
  return { ...doctor, customer: id ? `doctor:${id}` : null, rank: badge || rank, lines };
}

export function drawDoctor(doctor: DoctorMark): Marker {
  const isKol = [doctor.badge, doctor.rank].includes('KOL');
  return mark(doctor, {
    look: `dot ${doctor.due ?? ''} ${faint(doctor)} ${isKol ? 'kol' : ''}`,
    label: doctor.name,
    onTap: (at) => openBubble(aboutDoctor(doctor), at),
  });
}

export const drawPlace = (usual: string) => (place: PlaceMark) => {
  const { id, name, ctype, kind, geo } = place;
  const look = usual === 'pharmacy' ? 'violet' : LABS.includes(kind ?? '') ? 'cyan' : 'accent';
  const customer = id ? `${ctype || usual}:${id}` : null;
  return mark(place, {
    look: `dot ${look} ${faint(place)}`,
    label: name,
    onTap: (at) => openBubble({ ...place, customer, lines: [aboutWhere(geo)] }, at),
  });
};

export function drawCheckin(checkin: CheckinMark): Marker {
  const { name, time } = checkin;
  const lines = [time ? `ورود ساعت ${time.replace(/\d/g, (digit) => persianNumber(+digit))}` : 'ورود ثبت‌شده'];
  return mark(checkin, {
    look: 'checkin',
    text: '✓',
    label: `ورود: ${name}`,
    onTap: () => openBubble({ ...checkin, customer: null, lines }),
  });
}

export function drawStop(stop: OrderedStop, at: number, all: readonly OrderedStop[]): Marker {
  const { name, num, ctype, cid, geo } = stop;
  const before = all.slice(0, at).filter(({ lat, lng }) => lat === stop.lat && lng === stop.lng);
  return mark(stop, {
    look: `stop ${isApprox(geo) ? 'approx' : ''} ${num ? '' : 'plain'} ${before.length > 0 ? '' : 'first'}`,
    text: num ? persianNumber(num) : '',
    label: num ? `${persianNumber(num)}. ${name}` : name,
    // stops in one house stand side by side
    aside: before.length * 24,
    // what else is there stays within reach
    lift: 30,
    onTap: () =>
      openBubble({ ...stop, customer: ctype && cid ? `${ctype}:${cid}` : null, lines: [aboutWhere(geo)] }),
  });
}
