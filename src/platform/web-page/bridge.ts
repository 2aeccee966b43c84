import { useEffect, useRef } from 'react';
import type { WebPageProps } from './types';

/** Runs in the page, before anything of its own. */
const inPage = `<script>
(() => {
  const waiting = {};
  // the phone may open the page anew while an answer to the old one is on its way
  let last = Date.now();
  let all = {};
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
    if (!id) {
      all = Object.assign({}, all, data);
      return window.show && window.show(all);
    }
    if (!waiting[id]) return;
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

/** Hands a text of JSON to the page. Older web views take two of its characters for the end of a line, and fail. */
export const callOf = (text: string) =>
  `hear(${text.replaceAll('\u2028', '\\u2028').replaceAll('\u2029', '\\u2029')}); true`;

/** What comes out of the page. */
interface Parcel {
  ready?: true;
  id?: number;
  message?: unknown;
}

/** What a page has been sent last, by the field's name. */
export type SentFields = Map<string, { value: unknown; text: string }>;

/** The message with the fields that a page doesn't have yet; none when it has them all. */
export function newFields(data: object, sent: SentFields): string | undefined {
  const fields: string[] = [];
  for (const [name, value] of Object.entries(data)) {
    const last = sent.get(name);
    if (last && last.value === value) continue;
    const text = JSON.stringify(value ?? null);
    sent.set(name, { value, text });
    if (last?.text !== text) fields.push(`${JSON.stringify(name)}:${text}`);
  }
  return fields.length > 0 ? `{"data":{${fields.join()}}}` : undefined;
}

async function answerTo(message: unknown, onMessage: WebPageProps['onMessage']) {
  try {
    return { answer: await onMessage?.(message) };
  } catch (failure) {
    return { failure: String((failure as Error)?.message) };
  }
}

/** The app's end. `send` puts a text into the page; the answer takes what the page sent. */
export function useBridge({ data = {}, onMessage }: WebPageProps, send: (text: string) => void) {
  /** None until there is a page that listens. */
  const sent = useRef<SentFields>(undefined);
  const show = () => {
    const news = sent.current && newFields(data, sent.current);
    if (news) send(news);
  };
  useEffect(show);

  return async (received: string) => {
    const { ready, id, message }: Parcel = JSON.parse(received);
    if (ready) {
      sent.current = new Map();
      return show();
    }
    send(JSON.stringify({ id, ...(await answerTo(message, onMessage)) }));
  };
}
