import { jdate } from '@/core/format';
import { Banner } from '@/core/status';
import type { PlaceRequest } from '../Place';

const NEW = 'محل کار تازه';

function whatWaits({ remove, label, new_kind, new_tag, lat, address, city }: PlaceRequest): string {
  if (remove) return `درخواست ${label || 'برداشتن محل کار'}`;
  if (new_kind) return `پیشنهاد ${NEW}${new_tag ? ` «${new_tag}»` : ''}`;
  const parts = [lat != null && 'موقعیت', address && 'نشانی', city && 'شهر'].filter(Boolean);
  return `پیشنهاد ${parts.join('، ')}${label ? ` (${label})` : ''}`;
}

/** A change of a place that the viewer asked for. */
export const PlaceWaiting = ({ r }: { r: PlaceRequest }) => (
  <Banner icon="map-marker-question-outline">
    {`${whatWaits(r)} شما (${jdate(r.created_at)}) منتظر تأیید مدیر است.`}
  </Banner>
);
