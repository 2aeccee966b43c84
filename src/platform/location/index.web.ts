import type { Fix, LocationPermission, PhoneLocation } from './types';

const fixOf = ({ coords, timestamp }: GeolocationPosition): Fix => ({
  lat: coords.latitude,
  lng: coords.longitude,
  accuracy: coords.accuracy,
  at: timestamp,
  mocked: false,
});

let last: Fix | null = null;

const current = (precise: boolean, maxAge: number) =>
  new Promise<Fix>((resolve, reject) => {
    const found = (position: GeolocationPosition) => {
      last = fixOf(position);
      resolve(last);
    };
    navigator.geolocation.getCurrentPosition(found, reject, {
      enableHighAccuracy: precise,
      maximumAge: maxAge,
    });
  });

async function permission(): Promise<LocationPermission> {
  const { state } = await navigator.permissions.query({ name: 'geolocation' });
  return { granted: state === 'granted', canAskAgain: state === 'prompt', coarse: false };
}

export const location: PhoneLocation = {
  permission,
  async askPermission() {
    await current(false, Number.POSITIVE_INFINITY).catch(() => {}); // the browser asks when a fix is wanted
    return permission();
  },
  isOn: async () => true,
  askToSwitchOn: () => Promise.reject(new Error('a browser has no such switch')),
  current,
  lastKnown: async () => last,
  async watch(_interval, onFix, onError) {
    const found = (position: GeolocationPosition) => {
      last = fixOf(position);
      onFix(last);
    };
    const id = navigator.geolocation.watchPosition(found, onError, {
      enableHighAccuracy: true,
      maximumAge: 0,
    });
    return () => navigator.geolocation.clearWatch(id);
  },
};
