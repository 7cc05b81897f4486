import { bytesToBase64 } from '@/lib/escpos/encoder';
import { isCutShort } from '@/platform/net/cutShort';

/** After this time, the receipt is printed without its logo, because a customer is waiting. */
const DOWNLOAD_TIMEOUT_MS = 5000;

const downloadedImages = new Map<string, string>();

/** Returns a picture as Base64, or null. Keeps only complete downloads, so the next print retries a failed download. */
export async function readUrlAsBase64(address?: string | null): Promise<string | null> {
  if (!address) return null;
  if (!downloadedImages.has(address))
    try {
      const response = await fetch(address, { signal: AbortSignal.timeout(DOWNLOAD_TIMEOUT_MS) });
      const file = new Uint8Array(await response.arrayBuffer());
      if (response.ok && file.length > 0 && !isCutShort(response, file)) downloadedImages.set(address, bytesToBase64(file));
    } catch {
      // Print without the logo.
    }
  return downloadedImages.get(address) ?? null;
}
