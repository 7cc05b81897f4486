/** What the reporter uses of a runtime's global object. A phone has other parts of it than a browser. */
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

const MOST_REPORTS = 5;

/** Posts each error that nothing else handled, once, and never gets in the way. */
export function installErrorReporter({ endpoint, app, release, fetch: send, target = globalThis as Runtime }: Options) {
  if (!endpoint || target.__kvErr) return;
  target.__kvErr = 1;
  const reported = new Set<string>();

  const report = (kind: 'error' | 'unhandledrejection', thrown: unknown) => {
    try {
      const { name, message: own, stack } = (thrown ?? {}) as Partial<Error>;
      const message = String(own || (thrown ?? '')).slice(0, 300);
      if (!message || message === 'Script error.' || reported.has(message) || reported.size >= MOST_REPORTS) return;
      reported.add(message);
      const url = target.location?.pathname;
      const body = JSON.stringify({ app, release, kind, name, message, stack: String(stack ?? '').slice(0, 1500), url });
      const headers = { 'Content-Type': 'text/plain' };
      (send ?? fetch)(endpoint, { method: 'POST', headers, body, keepalive: true }).catch(() => {});
    } catch {
      // A thrown value that cannot even be read as text.
    }
  };

  target.addEventListener?.('error', (event) => report('error', event.error ?? event));
  target.addEventListener?.('unhandledrejection', (event) => report('unhandledrejection', event.reason));

  const before = target.ErrorUtils?.getGlobalHandler();
  target.ErrorUtils?.setGlobalHandler((error, isFatal) => {
    report('error', error);
    before?.(error, isFatal);
  });
  // The phone's engine raises no event for a rejection. In development its tracker already serves the red screen.
  if (!__DEV__)
    target.HermesInternal?.enablePromiseRejectionTracker?.({
      allRejections: true,
      onUnhandled: (_, reason) => report('unhandledrejection', reason),
    });
}
