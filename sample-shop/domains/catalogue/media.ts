/*
 * Keeps uploaded files and a media library that describes them. A file's content is in `files`,
 * its description is in `media`, and the two are linked only by the file's key. Other tables refer
 * to a picture by the same key, which is how the library finds out whether a file is in use. The
 * routes for changes rely on their order: the role check and the check for use must be registered
 * before the general `media` routes at the end.
 */
import { randomUUID } from 'node:crypto';
import { extname } from 'node:path';
import type { Context } from 'hono';
import { sumOf } from '@/lib/numbers/number';
import { samplePicture } from '../../data/pictures';
import { listRows } from '../../list';
import { resource } from '../../resource';
import { CREW, type Domain, ok, Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

/** The tables that `usagesOf` searches for a file. `key` names the column that contains the file's key. */
const SHOWN_IN: Record<string, { key: string; label: (row: Row, store: Store) => string }> = {
  users: { key: 'profile_picture', label: (user) => user.fullname },
  'product-categories': { key: 'image_url', label: (category) => category.product_category_name },
  addons: { key: 'image_url', label: (group) => group.addon_name },
  'product-images': { key: 'image_url', label: (image, store) => store.find('products', image.product_id)?.product_name },
};

const LIBRARY = ['Kopi susu', 'Es teh', 'Roti bakar', 'Nasi goreng', 'Mie ayam', 'Sabun', 'Beras', 'Gula', 'Telur', 'Minyak'];

type NewFile = { prefix: string; name: string; type: string; content: Uint8Array };

/** Stores a file. The server returns the file at `/media/` followed by its key. */
export function keepFile(shop: Shop, shopId: number, { prefix, name, type, content }: NewFile): Row {
  // Removes everything but word characters and hyphens, so the folder stays a single name: "../a
  // b" becomes "ab". If nothing is left, "files" is used.
  const folder = prefix.replace(/[^\w-]/g, '') || 'files';
  // The random part keeps two files with the same name apart, and the extension comes from the
  // original name.
  return shop.store.add('files', { shop_id: shopId, key: `${folder}/${randomUUID()}${extname(name)}`, name, type, content });
}

export function storedFile({ store }: Shop, key: string): Response {
  const file = store.rows('files').find((row) => row.key === key);
  if (!file) return new Response('Not found', { status: 404 });
  // The answer may be cached for 31536000 seconds, which is 365 days. This relies on a key keeping
  // its content, so changed content needs a new key.
  return new Response(file.content, { headers: { 'Content-Type': file.type, 'Cache-Control': 'max-age=31536000' } });
}

export const media: Domain = (shop) => {
  const { api, store } = shop;

  const addToLibrary = (file: Row, title = '') =>
    store.add('media', {
      shop_id: file.shop_id,
      kind: file.type.startsWith('image/') ? 'IMAGE' : 'DOCUMENT',
      file_key: file.key,
      original_name: file.name,
      title,
      alt_text: '',
      caption: '',
      description: '',
      mime_type: file.type,
      size_bytes: file.content.length,
    });

  // Each shop gets 34 pictures and one text file. The ten titles repeat, and the number keeps the
  // names distinct: `i` = 11 gives "Es teh" and "es-teh-12.svg".
  for (const { id } of store.rows('shops')) {
    for (let i = 0; i < 34; i += 1) {
      const title = LIBRARY[i % LIBRARY.length];
      const name = `${title.toLowerCase().replace(' ', '-')}-${i + 1}.svg`;
      const content = new TextEncoder().encode(samplePicture(title, i));
      addToLibrary(keepFile(shop, id, { prefix: 'media', name, type: 'image/svg+xml', content }), title);
    }
    const content = new TextEncoder().encode('Kopi;12\nGula;4\n');
    addToLibrary(keepFile(shop, id, { prefix: 'media', name: 'daftar-belanja.txt', type: 'text/plain', content }));
  }

  // Compares keys within the file's own shop and ignores deleted rows, so a deleted product
  // picture does not keep a file in use.
  const usagesOf = ({ file_key, shop_id }: Row) =>
    Object.entries(SHOWN_IN).flatMap(([source, { key, label }]) =>
      store
        .rows(source)
        .filter((row) => row.shop_id === shop_id && row[key] === file_key && !row.deleted_at)
        .map((row) => ({ source, record_id: row.id, label: label(row, store) })),
    );
  const filesOfShop = (shopId: number) => store.live('media', 'shop_id', shopId);
  const fileOf = (c: Context) => shop.rowFor(shop.caller(c).shop, 'media', c.req.param('id'));
  const shown = (c: Context, file: Row) => {
    // Both sizes point to the stored file itself, since no smaller pictures are made here.
    const address = new URL(`/media/${file.file_key}`, c.req.url).href;
    return { ...file, thumb_url: address, medium_url: address, usages: usagesOf(file) };
  };

  api.get('/media', (c) => {
    const query = new URL(c.req.url).searchParams;
    // Any value of `unused` that is not empty turns the filter on, even "0".
    const files = filesOfShop(shop.caller(c).shop.id).filter((file) => !query.get('unused') || usagesOf(file).length === 0);
    // Show the newest files first, so that an uploaded file appears on the first page.
    const { data, metadata } = listRows(store, 'media', files.reverse(), query, ['title', 'original_name', 'alt_text']);
    return c.json(
      ok(
        data.map((file) => shown(c, file)),
        { metadata },
      ),
    );
  });
  api.get('/media/:id{[0-9]+}', (c) => c.json(ok(shown(c, fileOf(c)))));

  api.get('/media/stats', (c) => {
    const files = filesOfShop(shop.caller(c).shop.id);
    return c.json(ok({ count: files.length, bytes: sumOf(files, 'size_bytes') }));
  });

  // Runs before the handlers registered below for the same paths and passes on with `next`.
  // Reading stays open to other roles, because GET is not in the list.
  api.on(['POST', 'PUT', 'PATCH', 'DELETE'], '/media/*', (c, next) => {
    shop.callerBut(c, CREW, 'Hanya pemilik atau admin');
    return next();
  });

  api.post('/media/sync', (c) => {
    const { id } = shop.caller(c).shop;
    // Looks at all rows rather than `live` ones, so a file whose library entry is marked as
    // deleted is not added again.
    const known = new Set(store.rows('media').map((row) => row.file_key));
    const found = store.rows('files').filter((file) => file.shop_id === id && !known.has(file.key));
    for (const file of found) addToLibrary(file);
    return c.json(ok({ added: found.length }));
  });

  // Only checks whether the file is in use; `next` hands the deletion to the routes of `resource`.
  // With `force=1`, a used file can be deleted too.
  api.delete('/media/:id{[0-9]+}', (c, next) => {
    const usages = usagesOf(fileOf(c));
    if (usages.length > 0 && c.req.query('force') !== '1') throw new Refusal(409, 'IN_USE', 'File ini masih dipakai', { usages });
    return next();
  });

  api.post('/upload', async (c) => {
    const { shop: owner } = shop.caller(c);
    const { prefix, file } = await c.req.parseBody();
    // A form field that holds plain text arrives as a string and is refused here.
    if (!(file instanceof File)) throw new Refusal(422, 'FILE_REQUIRED', 'Pilih file untuk diunggah');
    const content = new Uint8Array(await file.arrayBuffer());
    const kept = keepFile(shop, owner.id, { prefix: String(prefix ?? ''), name: file.name, type: file.type, content });
    // Files with another prefix are stored without a library entry until `/media/sync` adds them.
    if (prefix === 'media') addToLibrary(kept);
    // Send the key in both spellings, because storage services spell this field differently.
    return c.json(ok({ file: { status: true, Key: kept.key, key: kept.key } }), 201);
  });

  // Must stay last, because Hono runs matching handlers in the order of registration and the
  // checks above have to come first.
  resource(shop, 'media');
};
