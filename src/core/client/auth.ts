import type { Mode } from './account';
import { isOwnAddress } from './addresses';
import { modeHeaders } from './modes';

type Handler = () => void;

/** What requests are sent with now. The session restores it and hands it over; nothing is stored here. */
export const auth = {
  token: null as string | null,
  mode: 'manager' as Mode,
  onUnauthorized: undefined as Handler | undefined,
  onModeRefused: undefined as Handler | undefined,
};

/** Without a handler the one before stays. */
export function setAuth(token: string | null, onUnauthorized = auth.onUnauthorized): void {
  auth.token = token;
  auth.onUnauthorized = onUnauthorized;
}

/** Without a handler the one before stays. */
export function setMode(mode: Mode, onModeRefused = auth.onModeRefused): void {
  auth.mode = mode;
  auth.onModeRefused = onModeRefused;
}

export const currentMode = (): Mode => auth.mode;

export const bearer = (token: string | null): Record<string, string> =>
  token ? { Authorization: `Bearer ${token}` } : {};

export const authHeaders = (): Record<string, string> =>
  auth.token ? { ...bearer(auth.token), ...modeHeaders(auth.mode) } : {};

/** For downloads and media: the token goes to our own server only. */
export const headersFor = (address: string): Record<string, string> =>
  isOwnAddress(address) ? authHeaders() : {};
