import type { OpenAddress, OpenSettings } from './types';

/** A browser never says whether another app took an address; map apps count as missing. */
export const openAddress: OpenAddress = async (address) => {
  if (!/^(https?|tel|mailto):/.test(address)) throw new Error(`no app for ${address}`);
  window.open(address, '_blank', 'noopener');
};

const noSettings: OpenSettings = () => Promise.reject(new Error('a browser has no such settings'));
export const openAppSettings = noSettings;
export const openLocationSettings = noSettings;
