import type { Locator, Page } from '@playwright/test';
import jsQR from 'jsqr';

/** Reads a QR code from a screenshot. */
export async function scan(page: Page, code: Locator) {
  const png = (await code.screenshot()).toString('base64');
  const { pixels, width, height } = await page.evaluate(async (png) => {
    const picture = await createImageBitmap(await (await fetch(`data:image/png;base64,${png}`)).blob());
    const { width, height } = picture;
    const canvas = new OffscreenCanvas(width, height).getContext('2d')!;
    canvas.drawImage(picture, 0, 0);
    return { pixels: Array.from(canvas.getImageData(0, 0, width, height).data), width, height };
  }, png);
  return jsQR(Uint8ClampedArray.from(pixels), width, height)?.data ?? '';
}
