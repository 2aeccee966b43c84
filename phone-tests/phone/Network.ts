import { randomUUID } from 'node:crypto';
import { type ClientRequest, request } from 'node:http';
import type { Engine } from './Engine';

interface Body {
  string?: string;
  base64?: string;
}

/** React Native's `Networking`, and its `BlobModule`, where each answer of the server lies until it is read. */
export class Network {
  private running = new Map<number, ClientRequest | null>();
  private answers = new Map<string, Buffer>();

  constructor(private engine: Engine) {}

  get isBusy() {
    return this.running.size > 0;
  }

  private end(id: number, failure: string | null) {
    if (this.running.delete(id)) this.engine.emit('didCompleteNetworkResponse', [id, failure, false]);
  }

  private abort(id: number) {
    this.running.get(id)?.destroy();
    this.running.delete(id);
  }

  stop() {
    for (const id of this.running.keys()) this.abort(id);
  }

  readonly networking = {
    sendRequest: (method: string, url: string, id: number, headers: [string, string][], body: Body) => {
      this.running.set(id, null);
      if (!this.engine.device.isOnline) return this.engine.soon(() => this.end(id, 'Unable to resolve host'));
      const sent = request(url, { method, headers: Object.fromEntries(headers) }, async (answer) => {
        const parts = await answer.toArray().catch(() => null);
        if (!parts) return this.end(id, 'unexpected end of stream');
        const blob = { blobId: randomUUID(), offset: 0, size: 0 };
        const bytes = Buffer.concat(parts);
        this.answers.set(blob.blobId, bytes);
        this.engine.emit('didReceiveNetworkResponse', [id, answer.statusCode, answer.headers, url]);
        this.engine.emit('didReceiveNetworkData', [id, { ...blob, size: bytes.length }]);
        this.end(id, null);
      });
      this.running.set(id, sent);
      sent.on('error', ({ message }) => this.end(id, message));
      sent.end(body.string ?? Buffer.from(body.base64 ?? '', 'base64'));
    },
    abortRequest: (id: number) => this.abort(id),
  };

  readonly blobs = {
    getConstants: () => ({ BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: null }),
  };

  readonly fileReader = {
    readAsText: async ({ blobId }: { blobId: string }) => {
      const bytes = this.answers.get(blobId);
      this.answers.delete(blobId);
      return String(bytes);
    },
  };
}
