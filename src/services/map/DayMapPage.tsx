import { WebPage } from '@/platform/web-page';
import { type CustomerRef, splitRef } from '@/services/customers/reference';
import type { DayLayers, DayMapCall } from './dayMap';
import page from './page.json';
import type { Point } from './types';
import { usePageLook } from './usePageLook';

export interface DayMapPageProps extends DayLayers {
  /** Of the marks: `overdue`, `soon`, `ok`, `route`, `violet`, `teal`, `navy`, `accent` and `cyan`. */
  colors: Readonly<Record<string, string>>;
  height: number;
  /** The button in the page is free again when this has settled. */
  onAdd: (customer: CustomerRef) => Promise<unknown>;
  onOpen: (customer: CustomerRef) => void;
  onNavigate: (lat: number, lng: number, label: string) => void;
  /** The middle of each view that the map comes to rest at. */
  onCenter: (lat: number, lng: number) => void;
}

const isPoint = ({ lat, lng }: Partial<Point>) => Number.isFinite(lat) && Number.isFinite(lng);

/** The doctors, the route and the check-ins of a day. */
export function DayMapPage(props: DayMapPageProps) {
  const { colors, height, onAdd, onOpen, onNavigate, onCenter, ...layers } = props;
  const look = usePageLook(colors);

  const answer = async (asked: DayMapCall) => {
    if ('lat' in asked && !isPoint(asked)) return;
    if ('customer' in asked && !splitRef(String(asked.customer))) return;
    if (asked.call === 'center') onCenter(asked.lat, asked.lng);
    if (asked.call === 'navigate') onNavigate(asked.lat, asked.lng, String(asked.label));
    if (asked.call === 'open') onOpen(asked.customer);
    if (asked.call === 'add') {
      // the page's call may have been under way while another plan came on screen
      if (asked.fitKey !== layers.fitKey) throw new Error('another plan');
      return onAdd(asked.customer);
    }
  };
  return (
    <WebPage
      drags
      isMap
      html={page.html}
      data={{ map: 'day', ...look, ...layers }}
      onMessage={(message) => answer((message ?? {}) as DayMapCall)}
      style={{ height }}
    />
  );
}
