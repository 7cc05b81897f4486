/** "template" means that the shop cannot send broadcasts yet, or that the template of its messages is not ready. */
type WaBroadcastErrorKind = 'template' | 'quota' | 'other';

function kindOf(code: string, message: string): WaBroadcastErrorKind {
  if (code === 'BROADCAST_DISABLED' || code.includes('TEMPLATE')) return 'template';
  if (code.includes('QUOTA') || /quota|kuota/i.test(message)) return 'quota';
  return /template|isn't enabled/i.test(message) ? 'template' : 'other';
}

/** A refusal by the back end. Its `kind` tells the form which hint to show. */
export class WaBroadcastError extends Error {
  name = 'WaBroadcastError';
  readonly code: string | null;
  readonly kind: WaBroadcastErrorKind;

  constructor(message: string, code?: unknown) {
    super(message);
    this.code = code ? String(code) : null;
    this.kind = kindOf(this.code?.toUpperCase() ?? '', message);
  }
}
