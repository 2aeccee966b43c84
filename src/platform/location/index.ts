import * as Location from 'expo-location';
import type { Fix, LocationPermission, PhoneLocation } from './types';

const fixOf = ({ coords, timestamp, mocked }: Location.LocationObject): Fix => ({
  lat: coords.latitude,
  lng: coords.longitude,
  accuracy: coords.accuracy,
  at: timestamp,
  mocked: mocked === true,
});

const permissionOf = ({
  granted,
  canAskAgain,
  android,
}: Location.LocationPermissionResponse): LocationPermission => ({
  granted,
  canAskAgain,
  coarse: android?.accuracy === 'coarse',
});

// Switching location on is offered where the user asks for it, not by a dialog in the middle of a check-in.
const quiet = { mayShowUserSettingsDialog: false };

export const location: PhoneLocation = {
  permission: async () => permissionOf(await Location.getForegroundPermissionsAsync()),
  askPermission: async () => permissionOf(await Location.requestForegroundPermissionsAsync()),
  isOn: Location.hasServicesEnabledAsync,
  askToSwitchOn: Location.enableNetworkProviderAsync,
  async current(precise, maxAge) {
    const { High, Balanced } = Location.Accuracy;
    // for a single fix Android takes the interval as the greatest age
    const options = { ...quiet, accuracy: precise ? High : Balanced, timeInterval: maxAge };
    return fixOf(await Location.getCurrentPositionAsync(options));
  },
  async lastKnown() {
    const last = await Location.getLastKnownPositionAsync();
    return last && fixOf(last);
  },
  async watch(interval, onFix, onError) {
    const options = {
      ...quiet,
      accuracy: Location.Accuracy.High,
      timeInterval: interval,
      distanceInterval: 0,
    };
    const watch = await Location.watchPositionAsync(options, (fix) => onFix(fixOf(fix)), onError);
    return () => watch.remove();
  },
};
