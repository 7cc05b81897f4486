import { EventEmitter } from 'node:events';

export type Notice = { title: string; body: string; data: Record<string, unknown> };

/** A simulated phone. Emits "change" when a waiting test must look at the phone again. */
export class Device extends EventEmitter {
  /** What the app stores: encrypted values, settings, and files by their address. */
  readonly secrets: Record<string, string> = {};
  readonly settings: Record<string, string> = {};
  readonly files = new Map<string, Uint8Array>();

  /** What the app has shared with other apps: a text, a link, or a file with its type. */
  readonly shared: { text?: string; url?: string; mimeType?: string }[] = [];
  readonly notifications: Notice[] = [];
  /** The texts of the system's message boxes and toasts. */
  readonly messages: string[] = [];
  clipboard = '';
  /** Everything that was printed, with one character for each byte. A picture appears as "<picture …>". */
  paper = '';

  pushToken = 'token-of-this-phone';
  /** The link or the tapped notification that started the app. */
  link: string | null = null;
  tap: object | null = null;
  isInFront = true;

  /** The code length of each module that has run since the app started. */
  ran: number[] = [];
  /** The errors of the app, and its wrong or unknown native calls. */
  readonly faults: string[] = [];

  /** The native calls and short timers that the app is waiting for. */
  private underWay = new Set<object>();

  /** `server` is the address of the sample shop. */
  constructor(readonly server: string) {
    super();
    this.setMaxListeners(0);
  }

  fault(text: string) {
    if (!this.faults.includes(text)) this.faults.push(text);
    this.emit('change');
  }

  get isBusy() {
    return this.underWay.size > 0;
  }

  begin(work: object) {
    this.underWay.add(work);
  }

  /** Removes a native call or timer that has ended, but only after the app has handled the result. */
  end(work: object) {
    if (this.underWay.has(work))
      setImmediate(() => {
        this.underWay.delete(work);
        if (!this.isBusy) this.emit('change');
      });
  }
}
