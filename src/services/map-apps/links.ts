export interface MapPlace {
  lat: number;
  lng: number;
  /** May be empty. */
  label: string;
}

/** Where each map service answers on the web. */
const WEB = {
  neshan: 'https://nshn.ir',
  balad: 'https://balad.ir',
  google: 'https://www.google.com',
  waze: 'https://waze.com',
};

/** For the phone's own map apps. */
export function geoLink({ lat, lng, label }: MapPlace): string {
  const named = label && `(${encodeURIComponent(label)})`;
  return `geo:${lat},${lng}?q=${lat},${lng}${named}`;
}

export interface MapApp {
  title: string;
  meta: string;
  link: (place: MapPlace) => string;
}

export const MAP_APPS: MapApp[] = [
  {
    title: 'نشان',
    meta: 'Neshan',
    link: ({ lat, lng }) => `${WEB.neshan}/?lat=${lat}&lng=${lng}`,
  },
  {
    title: 'بلد',
    meta: 'Balad',
    link: ({ lat, lng }) => `${WEB.balad}/location?latitude=${lat}&longitude=${lng}&zoom=16`,
  },
  {
    title: 'گوگل مپ',
    meta: 'Google Maps',
    link: ({ lat, lng }) => `${WEB.google}/maps/search/?api=1&query=${lat},${lng}`,
  },
  {
    title: 'ویز',
    meta: 'Waze',
    link: ({ lat, lng }) => `${WEB.waze}/ul?ll=${lat},${lng}&navigate=yes`,
  },
  { title: 'سایر برنامه‌ها', meta: 'انتخاب از برنامه‌های نقشه گوشی', link: geoLink },
];
