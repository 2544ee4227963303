import { existsSync } from 'node:fs';
import path from 'node:path';
import express, { type Request, Router } from 'express';

const WEB_ROOT = path.join(__dirname, '../../dist/web');
/** Images, sounds and other files that the build copies. Live reload needs them from here, as there may be no build. */
const PUBLIC = path.join(__dirname, '../../public');
const PAGE = '/index.html';
/** The endings of the compressed copies that the build writes next to some files. The smallest copy is first. */
const COMPRESSED = [
  { encoding: 'br', ending: '.br' },
  { encoding: 'gzip', ending: '.gz' },
];

const isHashed = (file: string) => /-[0-9a-f]{32}\.|\.[0-9a-f]{32}\./.test(file);
const isAppLink = (request: Request) =>
  request.accepts('html') && !path.extname(request.path) && !request.path.startsWith('/api/');

function cachingOf(file: string) {
  if (isHashed(file)) return 'public, max-age=31536000, immutable';
  // With "no-cache", a browser that restores a closed tab would open an old version without asking the server.
  return path.basename(file).startsWith('index.html') ? 'no-store' : 'no-cache';
}

function setHeaders(response: express.Response, file: string) {
  // No other site may show our pages in a frame, which would let it hide our buttons under its own (clickjacking).
  response.setHeader('Content-Security-Policy', "frame-ancestors 'self'");
  response.setHeader('X-Content-Type-Options', 'nosniff');
  response.setHeader('Cache-Control', cachingOf(file));
  const compressed = COMPRESSED.find(({ ending }) => file.endsWith(ending));
  if (!compressed) return;
  response.type(path.extname(path.basename(file, compressed.ending)));
  response.setHeader('Content-Encoding', compressed.encoding);
  response.vary('Accept-Encoding');
}

/** Serves the built app: its files, and its page for every URL that is a link to a screen. */
export function appFiles(): Router {
  const router = Router();
  router.get('/api/health', (_request, response) => {
    response.json({ status: 'up' });
  });
  // The app calls this to check whether it is online.
  router.get('/generate_204', (_request, response) => void response.status(204).end());
  router.get('/{*file}', (request, response, next) => {
    const file = isAppLink(request) ? PAGE : request.path;
    if (file === PAGE && !existsSync(path.join(WEB_ROOT, PAGE))) {
      return void response.status(503).send('The app is not built yet: run npm start.');
    }
    // Let the static handler below send the compressed copy, if the browser accepts one.
    const compressed = COMPRESSED.find(
      ({ encoding, ending }) => request.acceptsEncodings(encoding) && existsSync(path.join(WEB_ROOT, file + ending)),
    );
    request.url = file + (compressed?.ending ?? '');
    next();
  });
  router.use(express.static(WEB_ROOT, { setHeaders }));
  router.use(express.static(PUBLIC));
  return router;
}
