import { existsSync } from 'node:fs';
import path from 'node:path';
import express, { type Request, Router } from 'express';

const WEB_ROOT = path.join(__dirname, '../../dist/web');
/** With live reload there may be no build, and its page asks for these alone. */
const PUBLIC = path.join(__dirname, '../../public');
const PAGE = '/index.html';
/** The build writes them beside the files that gain by it; the smallest first. */
const COMPRESSED = [
  { encoding: 'br', ending: '.br' },
  { encoding: 'gzip', ending: '.gz' },
];

const isHashed = (file: string) => /-[0-9a-f]{32}\.|\.[0-9a-f]{32}\./.test(file);
const isAppLink = (request: Request) =>
  request.accepts('html') && !path.extname(request.path) && !request.path.startsWith('/api/');

function setHeaders(response: express.Response, file: string) {
  // Nobody lays our buttons under their own page.
  response.setHeader('Content-Security-Policy', "frame-ancestors 'self'");
  response.setHeader('Cache-Control', isHashed(file) ? 'public, max-age=31536000, immutable' : 'no-cache');
  const compressed = COMPRESSED.find(({ ending }) => file.endsWith(ending));
  if (!compressed) return;
  response.type(path.extname(path.basename(file, compressed.ending)));
  response.setHeader('Content-Encoding', compressed.encoding);
  response.vary('Accept-Encoding');
}

/** The built app. Every address that is no file is one of the app's own links. */
export function appFiles(): Router {
  const router = Router();
  router.get('/api/health', (_request, response) => {
    response.json({ status: 'up' });
  });
  // What the app asks to learn whether it is online.
  router.get('/generate_204', (_request, response) => void response.status(204).end());
  router.get('/{*file}', (request, response, next) => {
    const file = isAppLink(request) ? PAGE : request.path;
    if (file === PAGE && !existsSync(path.join(WEB_ROOT, PAGE))) {
      return void response.status(503).send('The app is not built yet: run npm start.');
    }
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
