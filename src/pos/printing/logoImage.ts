import { bytesToBase64 } from '@/lib/escpos/encoder';
import { isCutShort } from '@/platform/net/cutShort';

/** A customer waits for the receipt: it prints without its logo rather than late. */
const PATIENCE_MS = 5000;

const downloaded = new Map<string, string>();

/** A picture's file as Base64, or null. Only what has arrived is kept, so the next print tries again. */
export async function readUrlAsBase64(address?: string | null): Promise<string | null> {
  if (!address) return null;
  if (!downloaded.has(address))
    try {
      const reply = await fetch(address, { signal: AbortSignal.timeout(PATIENCE_MS) });
      const file = new Uint8Array(await reply.arrayBuffer());
      if (reply.ok && file.length > 0 && !isCutShort(reply, file)) downloaded.set(address, bytesToBase64(file));
    } catch {
      // No logo this time.
    }
  return downloaded.get(address) ?? null;
}
