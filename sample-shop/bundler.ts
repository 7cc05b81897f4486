import { request, type Server } from 'node:http';
import { connect } from 'node:net';
import type { HttpBindings } from '@hono/node-server';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';

/** Forwards a request for a file of the app to the bundler, which several sample shops can share during development. */
export function passOn({ incoming, outgoing }: HttpBindings, { hostname, port }: URL): Response {
  const { url: path, method, headers } = incoming;
  const forwarded = request({ hostname, port, path, method, headers }, (response) => {
    outgoing.writeHead(response.statusCode ?? 502, response.headers);
    response.pipe(outgoing);
  });
  forwarded.on('error', () =>
    outgoing.headersSent ? outgoing.destroy() : outgoing.writeHead(502).end('The bundler is not running'),
  );
  incoming.pipe(forwarded);
  return RESPONSE_ALREADY_SENT;
}

/** Forwards the bundler's own sockets, which tell an open page that a file has changed. */
export function passSocketsOn(server: Server, { hostname, port }: URL) {
  server.on('upgrade', ({ url, headers }, socket) => {
    if (url?.startsWith('/socket.io')) return;
    const bundler = connect(Number(port), hostname);
    const lines = Object.entries(headers).map(([name, value]) => `${name}: ${value}\r\n`);
    bundler.write(`GET ${url} HTTP/1.1\r\n${lines.join('')}\r\n`);
    bundler.on('error', () => socket.destroy());
    socket.on('error', () => bundler.destroy());
    socket.pipe(bundler).pipe(socket);
  });
}
