import { type IncomingMessage, request } from 'node:http';
import type { Engine } from './Engine';
import type { ExpoClasses } from './expoClasses';

/** The classes behind `expo/fetch`, with which the app downloads reports. */
export function fetchClasses(engine: Engine, { SharedObject }: ExpoClasses) {
  class NativeResponse extends SharedObject {
    answer?: IncomingMessage;
    get status() {
      return this.answer?.statusCode;
    }
    get _rawHeaders() {
      return Object.entries(this.answer?.headers ?? {});
    }
    async startStreaming() {
      const tell = (event: string, about?: object) => engine.run(() => this.emit(event, about));
      this.answer?.on('data', (part) => tell('didReceiveResponseData', new engine.world.Uint8Array(part)));
      this.answer?.on('end', () => tell('didComplete'));
    }
  }

  class NativeRequest extends SharedObject {
    constructor(private response: NativeResponse) {
      super();
    }
    start(url: string, { method, headers }: { method: string; headers: [string, string][] }) {
      return engine.later(
        () =>
          new Promise<void>((done, fail) => {
            const sent = request(url, { method, headers: Object.fromEntries(headers) }, (answer) => {
              this.response.answer = answer;
              done();
            });
            sent.on('error', fail).end();
          }),
      );
    }
    cancel() {}
  }

  return { NativeRequest, NativeResponse };
}
