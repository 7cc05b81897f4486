import { apiRequest } from '@/core/api/client';
import { ensureSuccess } from '@/core/api/productResponse';

const IMAGE_FAILED = 'Unable to save the product image';

async function writeImage(method: string, id?: number, body?: unknown) {
  ensureSuccess(await apiRequest(id ? `product-images/${id}` : 'product-images', { method, body }), IMAGE_FAILED);
}

/** Saves the main picture of the product, and then deletes its other pictures. Without a URL, deletes all pictures. */
export async function syncPrimaryImage(productId: number, imageUrl?: string | null, existingIds: number[] = []) {
  const ids = [...existingIds];
  if (imageUrl) {
    const main = ids.shift();
    await writeImage(main ? 'PUT' : 'POST', main, { product_id: productId, image_url: imageUrl, is_main: 1, image_order: 1 });
  }
  await Promise.all(ids.map((id) => writeImage('DELETE', id)));
}

/** Replaces all add-on groups of the product. An empty list removes them. */
export async function syncProductAddons(productId: number, ids: (number | string)[] = []) {
  const addon_ids = [...new Set(ids.map(Number).filter((id) => id > 0))];
  const response = await apiRequest(`product-addons/update/${productId}`, { method: 'POST', body: { addon_ids } });
  ensureSuccess(response, 'Unable to save the product addons');
}
