import { EventEmitter } from 'node:events';

export type Notice = { title: string; body: string; data: Record<string, unknown> };

/** The phone around the app: what outlives a restart, and what other apps and their owner get to see. Emits "change". */
export class Device extends EventEmitter {
  /** What the app keeps: under lock, in its settings, and as files by their address. */
  readonly secrets: Record<string, string> = {};
  readonly settings: Record<string, string> = {};
  readonly files = new Map<string, Uint8Array>();

  /** What was handed to other apps: a text, a link, or a file of this kind. */
  readonly shared: { text?: string; url?: string; mimeType?: string }[] = [];
  readonly notifications: Notice[] = [];
  /** The system's own boxes and lines at the foot of the screen. */
  readonly messages: string[] = [];
  clipboard = '';
  /** All that has reached the printer, one character a byte. */
  paper = '';

  /** Where messages from the back end reach this phone. */
  pushToken = 'token-of-this-phone';
  /** The link, or the tap on a notification, with which the app was started. */
  link: string | null = null;
  tap: object | null = null;
  /** False once the app has gone to the back. */
  isInFront = true;

  /** How long each module is that has run since the app was started. */
  ran: number[] = [];
  /** What went wrong, in words that name it. */
  readonly faults: string[] = [];

  /** What the app waits for and goes on with at once: answers of the native side, and timers that are about to end. */
  private underWay = new Set<object>();

  /** `server` is where the shop's back end answers. */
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

  /** By the time it counts as done, the app has taken it up. */
  end(work: object) {
    if (this.underWay.has(work))
      setImmediate(() => {
        this.underWay.delete(work);
        if (!this.isBusy) this.emit('change');
      });
  }
}
