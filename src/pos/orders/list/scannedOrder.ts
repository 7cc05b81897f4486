import type { OrderRef } from '@/pos/orderKit/orderCalls';

/** The id or the number of an order, or both. */
export type ScannedOrderRef = OrderRef;

function buildParsedResult(id: unknown, number: unknown): ScannedOrderRef | null {
  const [sales_id, sales_no] = [Number(id), String(number ?? '').trim()];
  const hasId = Number.isFinite(sales_id) && sales_id > 0;
  return hasId || sales_no ? { ...(hasId && { sales_id }), ...(sales_no && { sales_no }) } : null;
}

function jsonOf(text: string): Record<string, unknown> | undefined {
  try {
    const value = JSON.parse(text);
    return value && typeof value === 'object' ? value : undefined;
  } catch {
    return undefined;
  }
}

function queryOf(link: string): Map<string, string> {
  const pieces = (link.split('#')[0].split('?')[1] ?? '').split('&');
  return new Map(
    pieces.map((piece) => {
      const [name, value = ''] = piece.split('=');
      try {
        return [decodeURIComponent(name), decodeURIComponent(value.replaceAll('+', ' '))];
      } catch {
        return [name, value];
      }
    }),
  );
}

/** Reads the code that a customer shows to pay at the counter, a link to the order in the dashboard, or a typed number. */
export function parseScannedOrderPayload(value: unknown): ScannedOrderRef | null {
  const text = String(value ?? '').trim();
  const json = jsonOf(text);
  if (json) return buildParsedResult(json.sales_id || json.id || json.reference_id, json.sales_no || json.order_no || '');
  if (/^https?:\/\//i.test(text)) {
    const query = queryOf(text);
    return buildParsedResult(query.get('sales_id') || query.get('id'), query.get('sales_no'));
  }
  const id = /id[=: ](\d+)/i.exec(text)?.[1] ?? /^\d+$/.exec(text)?.[0];
  // The till shows order numbers with a "#", so staff may type it too.
  return id ? buildParsedResult(id, '') : buildParsedResult(0, text.replace(/^#/, ''));
}
