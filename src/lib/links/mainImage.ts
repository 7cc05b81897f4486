/**
 * Picks the picture that is marked as main, where 1, "1" and true all count as a mark, or else the
 * first in the list.
 */
type Picture = { url?: string | null; is_main?: unknown };

export const markedImage = <Image extends Picture>(images: readonly Image[] | null | undefined): Image | undefined =>
  Array.isArray(images) ? images.find((image) => Number(image?.is_main) === 1) : undefined;

export const mainImage = <Image extends Picture>(images: readonly Image[] | null | undefined): Image | undefined =>
  markedImage(images) ?? (Array.isArray(images) ? images[0] : undefined);
