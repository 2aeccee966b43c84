import { serverAddress } from '@/platform/build-settings';

export type Query = Record<string, string | number | boolean | null | undefined>;

/** Half an emoji, as a keyboard may leave it, has no place in an address. */
const encode = (value: unknown) => encodeURIComponent(String(value).replace(/[\uD800-\uDFFF]/gu, ''));

/** The address of a call. Parameters without a value are left out. */
export function url(path: string, query: Query = {}): string {
  const pairs = Object.entries(query)
    .filter(([, value]) => value != null && value !== '')
    .map(([key, value]) => `${encode(key)}=${encode(value)}`);
  return `${serverAddress}/api/v1${path}${pairs.length ? `?${pairs.join('&')}` : ''}`;
}

/** The address of a file that the server names by its path, or by a whole address. */
export const fileUrl = (path: string): string =>
  /^https?:\/\//.test(path) ? path : `${serverAddress}/${path.replace(/^\/+/, '')}`;

export const isOwnAddress = (address: string): boolean =>
  address === serverAddress || address.startsWith(`${serverAddress}/`);

// A piece of dots alone would climb to another path, also when it is percent-encoded once.
const segment = (value: string | number) =>
  encode(value).replace(/^\.+$/, (dots) => '%252E'.repeat(dots.length));

/** A server path from its pieces, whatever stands in them: path('visits', id, 'review') is "/visits/7/review". */
export const path = (...pieces: (string | number)[]): string =>
  pieces.map((piece) => `/${segment(piece)}`).join('');
