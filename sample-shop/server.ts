import { createReadStream, existsSync, statSync } from 'node:fs';
import type { Server as HttpServer } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { Readable } from 'node:stream';
import { type HttpBindings, serve } from '@hono/node-server';
import { Hono } from 'hono';
import { Server as SocketServer } from 'socket.io';
import { passOn, passSocketsOn } from './bundler';
import { storedFile } from './domains/catalogue/media';
import { followLink } from './domains/marketing/marketingBook';
import { mailPage } from './mailPage';
import type { Shop } from './shop';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.css': 'text/css',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.ico': 'image/x-icon',
};

/** Returns a file of the app. A path without a file ending is a page of the app, so the response is index.html. */
function appFile(folder: string, path: string, known?: string): Response {
  const requestedFile = join(folder, normalize(decodeURIComponent(path)));
  const isFile = requestedFile.startsWith(folder) && existsSync(requestedFile) && statSync(requestedFile).isFile();
  // A missing script or image must give 404, because index.html in its place would reach the
  // browser as the wrong kind of content.
  if (!isFile && extname(path)) return new Response('Not found', { status: 404 });
  const file = isFile ? requestedFile : join(folder, 'index.html');
  const { mtimeMs, size } = statSync(file);
  const headers = {
    'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
    'Cache-Control': 'no-cache',
    ETag: `"${mtimeMs}-${size}"`,
  };
  // With `no-cache` the browser asks again before each reuse, and gets this empty answer as long
  // as the file's time and size are unchanged.
  if (known === headers.ETag) return new Response(null, { status: 304, headers });
  return new Response(Readable.toWeb(createReadStream(file)) as ReadableStream, { headers });
}

type Running = { url: string; close: () => Promise<void> };

/** Serves the sample shop and the app at one address. With port 0, the system chooses a free port. */
export function startServer(shop: Shop, port: number, appFolderOrBundler?: string): Promise<Running> {
  const web = new Hono<{ Bindings: HttpBindings }>();
  // Hono tries routes in the order of registration, so the catch-all routes for the app must stay
  // last.
  web.all('/api/*', (c) => shop.api.fetch(c.req.raw));
  web.get('/media/:key{.+}', (c) => storedFile(shop, c.req.param('key')));
  web.get('/m/:slug', (c) => followLink(shop, c.req.param('slug')));
  web.get('/mails', (c) => c.html(mailPage(shop.mails)));
  const bundler = appFolderOrBundler?.startsWith('http://') ? new URL(appFolderOrBundler) : undefined;
  if (bundler) web.all('*', (c) => passOn(c.env, bundler));
  else if (appFolderOrBundler) web.get('*', (c) => appFile(appFolderOrBundler, c.req.path, c.req.header('If-None-Match')));

  return new Promise((resolve, reject) => {
    // The callback runs once the server listens. Only then is the real port known if `port` is 0.
    const server = serve({ fetch: web.fetch, port }, (info) => {
      if (bundler) passSocketsOn(server as HttpServer, bundler);
      // By default Socket.IO ends upgrade requests that are not its own. With a bundler these
      // belong to the bundler's sockets, so they must stay open.
      const sockets = new SocketServer(server as HttpServer, {
        cors: { origin: '*' },
        transports: ['websocket'],
        destroyUpgrade: !bundler,
      });
      sockets.use((socket, next) => {
        const { token } = socket.handshake.auth;
        const session = shop.store.rows('sessions').find((row) => row.token === token && !row.revoked);
        if (!session) return next(new Error('Unauthenticated'));
        socket.join(String(shop.store.find('users', session.user_id)!.shop_id));
        next();
      });
      // An event contains the id of its shop, as in "ORDER-NEW-3". Only this shop receives it.
      const stop = shop.listen((event, payload) => sockets.to(/\d+/.exec(event)?.[0] ?? '').emit(event, payload));
      resolve({
        url: `http://localhost:${info.port}`,
        // Stops listening to the shop first, so no event is sent to closing sockets. Closing
        // Socket.IO also closes the HTTP server it is attached to.
        close: async () => {
          stop();
          await sockets.close();
        },
      });
    });
    // A taken port arrives here, and `main` reads the error code to decide whether to try a free
    // port.
    server.on('error', reject);
  });
}
