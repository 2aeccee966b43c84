import { Linking } from 'react-native';
import type { OpenAddress, OpenSettings } from './types';

export const openAddress: OpenAddress = (address) => Linking.openURL(address);

export const openAppSettings: OpenSettings = () => Linking.openSettings();

export const openLocationSettings: OpenSettings = () =>
  Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS');
