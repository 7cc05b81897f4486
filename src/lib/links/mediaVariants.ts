import { clamp } from '../numbers/number';
import { MEDIA_STORAGE } from './mediaUrl';

/** In an address, the bucket is either a folder of the host or a subdomain. */
const [host, bucket] = (MEDIA_STORAGE || 'storage.korvanta.shop/media').toLowerCase().split('/');

/** The widths of the smaller copies of a picture, in pixels. */
export const VARIANT_WIDTHS = [320, 800];

const WITHOUT_VARIANTS = /\/(payment-proofs|digital-assets|growth-social)\//i;
/** If a picture has smaller copies, "__v" comes before its file extension. */
const WITH_VARIANTS = /^([^?#]*__v)\.(?:jpe?g|png)([?#].*)?$/i;

export function isBucketImage(url: unknown): url is string {
  const [, address = ''] = typeof url === 'string' ? (/^https?:\/\/(.*)/is.exec(url) ?? []) : [];
  return [`${host}/${bucket}/`, `${bucket}.${host}/`].some((start) => address.toLowerCase().startsWith(start));
}

export const hasVariants = (url: unknown): url is string => isBucketImage(url) && WITH_VARIANTS.test(url);

/** Returns the address of the smallest copy of a picture that has enough pixels, or `url` itself. */
export function imageVariantUrl<Url>(url: Url, displayWidth: unknown, pixelRatio: unknown = 1): Url | string {
  const displayPoints = Number(displayWidth);
  if (!hasVariants(url) || WITHOUT_VARIANTS.test(url) || !(displayPoints > 0)) return url;
  // Two pixels per point are enough, even if the screen has more.
  const neededPixels = displayPoints * clamp(Number(pixelRatio) || 1, 1, 2);
  const width = VARIANT_WIDTHS.find((pixels) => pixels >= neededPixels);
  const [, stem, query = ''] = WITH_VARIANTS.exec(url) ?? [];
  return width && stem ? `${stem}__w${width}.jpg${query}` : url;
}
