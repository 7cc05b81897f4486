/** The parts of the global object that the reporter uses. Phones and browsers have different parts. */
type Runtime = {
  __kvErr?: number;
  location?: { pathname?: string };
  addEventListener?(event: string, listener: (event: Event & { error?: unknown; reason?: unknown }) => void): void;
  ErrorUtils?: { getGlobalHandler: () => ErrorHandler | undefined; setGlobalHandler: (handler: ErrorHandler) => void };
  HermesInternal?: {
    enablePromiseRejectionTracker?: (options: {
      allRejections: boolean;
      onUnhandled: (id: number, reason: unknown) => void;
    }) => void;
  };
};
type ErrorHandler = (error: unknown, isFatal?: boolean) => void;

type Options = { endpoint: string; app: string; release?: string; fetch?: typeof fetch; target?: Runtime };

/**
 * Counts distinct messages for as long as the app or page runs.
 */
const MAX_REPORTS = 5;

/** Starts to report unhandled errors to the back end. */
export function installErrorReporter({ endpoint, app, release, fetch: send, target = globalThis as Runtime }: Options) {
  // The mark sits on the global object, so a second call cannot wrap the handlers again and report
  // everything twice.
  if (!endpoint || target.__kvErr) return;
  target.__kvErr = 1;
  const reported = new Set<string>();

  const report = (kind: 'error' | 'unhandledrejection', thrown: unknown) => {
    try {
      // Null and undefined cannot be destructured, hence the empty record. They end up with an
      // empty message and are not reported.
      const { name, message: text, stack } = (thrown ?? {}) as Partial<Error>;
      // Anything without a message is converted itself: `new TypeError('')` gives "TypeError", and
      // a thrown text gives that text.
      const message = String(text || (thrown ?? '')).slice(0, 300);
      if (!message || message === 'Script error.' || reported.has(message) || reported.size >= MAX_REPORTS) return;
      // Added before sending, so a failed send also uses up a place and is not repeated.
      reported.add(message);
      const url = target.location?.pathname;
      const body = JSON.stringify({ app, release, kind, name, message, stack: String(stack ?? '').slice(0, 1500), url });
      // With this content type, a browser sends the request to another origin without a CORS
      // preflight.
      const headers = { 'Content-Type': 'text/plain' };
      // `keepalive` lets the request outlive the page. Without the `catch`, a failed send would
      // itself be an unhandled rejection.
      (send ?? fetch)(endpoint, { method: 'POST', headers, body, keepalive: true }).catch(() => {});
    } catch {
      // The thrown value cannot be converted to a text.
    }
  };

  target.addEventListener?.('error', (event) => report('error', event.error ?? event));
  target.addEventListener?.('unhandledrejection', (event) => report('unhandledrejection', event.reason));

  // Must be read before the next statement replaces it, or the new handler would call itself
  // without end.
  const platformHandler = target.ErrorUtils?.getGlobalHandler();
  target.ErrorUtils?.setGlobalHandler((error, isFatal) => {
    report('error', error);
    platformHandler?.(error, isFatal);
  });
  // In development, React Native already reports unhandled rejections.
  if (!__DEV__)
    target.HermesInternal?.enablePromiseRejectionTracker?.({
      allRejections: true,
      onUnhandled: (_, reason) => report('unhandledrejection', reason),
    });
}
