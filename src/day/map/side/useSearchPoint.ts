import { useState } from 'react';
import { fa } from '@/core/format';
import { getCheckinProof, type LocationProof } from '@/core/location';
import type { Point } from '@/services/map';

/** Where doctors are looked for when neither the phone nor the map tells. */
const SOMEWHERE: Point = { lat: 35.7, lng: 51.4 };

interface SearchPoint extends Point {
  /** Where it came from, for the user. */
  how: string;
}

const NO_FIX = 'موقعیت دستگاه در دسترس نبود؛ مرکز نقشه مبنا قرار گرفت.';

const pointOf = ({ lat, lng, accuracy }: LocationProof): SearchPoint => ({
  lat,
  lng,
  how: `بر اساس موقعیت شما (دقت ${fa(Math.round(accuracy ?? 0))} متر)`,
});

interface Search {
  /** None before the first search. */
  point: SearchPoint | undefined;
  isSearching: boolean;
  search: () => Promise<void>;
}

/** Looks for the user: by the phone's position, or else in the middle of the map. */
export function useSearchPoint(centre: () => Point | null, onMe: (me: Point | null) => void): Search {
  const [point, setPoint] = useState<SearchPoint>();
  const [isSearching, setIsSearching] = useState(false);

  const search = async () => {
    setIsSearching(true);
    const fix = await getCheckinProof().catch(() => null);
    setPoint(fix ? pointOf(fix) : { ...(centre() ?? SOMEWHERE), how: NO_FIX });
    onMe(fix && { lat: fix.lat, lng: fix.lng });
    setIsSearching(false);
  };
  return { point, isSearching, search };
}
