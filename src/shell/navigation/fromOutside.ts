import { addressIn } from '@/core/navigation';

/** What would start a recording, or ask the assistant, as soon as the screen opens. */
const STARTERS = ['record', 'q'];

/** A list of customers only looks for `q`. */
const SEARCHES = /\/customers$/;

/** An address that another app or a web page hands in only opens a screen; it starts nothing there. */
export function fromOutside(address: string): string {
  const [, path = '', query = '', fragment = ''] = /^([^?#]*)(?:\?([^#]*))?(#.*)?$/s.exec(address) ?? [];
  const starters = SEARCHES.test(path) ? [] : STARTERS;
  const kept = query.split('&').filter((piece) => {
    const parameter = new URLSearchParams(piece);
    return piece && !starters.some((name) => parameter.has(name));
  });
  return path + (kept.length ? `?${kept.join('&')}` : '') + fragment;
}

/**
 * The page that a link opens on the phone. The router decodes a link before it reads it, so that one value may turn
 * into several: this is done first, and what comes out, being no link any more, stays as it is.
 */
export const pageOfLink = (link: string): string => fromOutside(`/${addressIn(link)}`);
