import type { Device } from './device';
import type { ExpoClasses } from './expoClasses';

/** The address of the back end in the app. A `fetch` of any other address fails. */
export const SHOP = 'https://shop.test';

/** The native module behind the app's `fetch`. */
export function fetchModule({ SharedObject }: ExpoClasses, { server }: Device) {
  class NativeResponse extends SharedObject {
    private response = new Response();
    take(response: Response) {
      this.response = response;
    }
    get _rawHeaders() {
      return [...this.response.headers];
    }
    get status() {
      return this.response.status;
    }
    get statusText() {
      return this.response.statusText;
    }
    get url() {
      return this.response.url;
    }
    get redirected() {
      return this.response.redirected;
    }
    text() {
      return this.response.text();
    }
    async startStreaming() {
      return new Uint8Array(await this.response.arrayBuffer());
    }
    cancelStreaming() {}
  }

  class NativeRequest extends SharedObject {
    private ending = new AbortController();
    constructor(private response: NativeResponse) {
      super();
    }
    async start(url: string, { method, headers }: { method: string; headers: [string, string][] }, body: Uint8Array | null) {
      if (!url.startsWith(SHOP)) throw new Error(`No connection to ${url}`);
      const { signal } = this.ending;
      this.response.take(await fetch(url.replace(SHOP, server), { method, headers, body: body && Buffer.from(body), signal }));
    }
    cancel() {
      this.ending.abort();
    }
  }
  return { NativeRequest, NativeResponse };
}

/** The native module for web sockets. The app gives each socket a number. `hangUp` closes all sockets. */
export function openSockets({ server }: Device, sendEvent: (event: string, data: object) => void) {
  const open = new Map<number, WebSocket>();
  const module = {
    connect(url: string, _protocols: string[] | null, _options: object, id: number) {
      const socket = new WebSocket(url.replace(SHOP.replace('http', 'ws'), server.replace('http', 'ws')));
      open.set(id, socket);
      socket.onopen = () => sendEvent('websocketOpen', { id, protocol: socket.protocol });
      socket.onmessage = ({ data }) => sendEvent('websocketMessage', { id, type: 'text', data });
      socket.onclose = ({ code, reason }) => sendEvent('websocketClosed', { id, code, reason });
    },
    send: (text: string, id: number) => open.get(id)?.send(text),
    close: (code: number, reason: string, id: number) => open.get(id)?.close(code, reason),
  };
  function hangUp() {
    for (const socket of open.values()) {
      socket.onclose = null;
      socket.close();
    }
  }
  return { module, hangUp };
}
