import { useEffect, useEffectEvent, useState } from 'react';
import type { WebPageProps } from './types';

/** Runs in the page, before anything of its own. */
const inPage = `<script>
(() => {
  const waiting = {};
  let last = 0;
  const send = (parcel) => {
    const text = JSON.stringify(parcel);
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else parent.postMessage(text, '*');
  };
  window.tell = (message) =>
    new Promise((resolve, reject) => {
      waiting[++last] = { resolve, reject };
      send({ id: last, message });
    });
  window.hear = ({ id, answer, failure, data }) => {
    if (!id) return window.show && window.show(data);
    if (failure === undefined) waiting[id].resolve(answer);
    else waiting[id].reject(new Error(failure));
    delete waiting[id];
  };
  addEventListener('message', ({ source, data }) => {
    if (source === parent && source !== window) window.hear(JSON.parse(data));
  });
  addEventListener('DOMContentLoaded', () => send({ ready: true }));
})();
</script>`;

export const withBridge = (html: string) => html.replace('<head>', (head) => head + inPage);

/** What comes out of the page. */
interface Parcel {
  ready?: true;
  id?: number;
  message?: unknown;
}

/** The app's end. `send` puts a text into the page; the answer takes what the page sent. */
export function useBridge({ data, onMessage }: WebPageProps, send: (text: string) => void) {
  const [pages, setPages] = useState(0);
  const text = JSON.stringify({ data });
  const show = useEffectEvent(() => send(text));
  // biome-ignore lint/correctness/useExhaustiveDependencies: sent again when either changes
  useEffect(() => {
    if (pages > 0) show();
  }, [pages, text]);

  return async (received: string) => {
    const { ready, id, message }: Parcel = JSON.parse(received);
    if (ready) return setPages((count) => count + 1);
    try {
      send(JSON.stringify({ id, answer: await onMessage?.(message) }));
    } catch (failure) {
      send(JSON.stringify({ id, failure: String((failure as Error)?.message) }));
    }
  };
}
