import { existsSync } from 'node:fs';
import path from 'node:path';
import express, { Router } from 'express';

const WEB_ROOT = path.join(__dirname, '../../dist/web');
const isHashed = (file: string) => /-[0-9a-f]{32}\.|\.[0-9a-f]{32}\./.test(file);

/** The built app. Every address that is no file is one of the app's own links. */
export function appFiles(): Router {
  const router = Router();
  router.get('/api/health', (_request, response) => {
    response.json({ status: 'up' });
  });
  // What the app asks to learn whether it is online.
  router.get('/generate_204', (_request, response) => void response.status(204).end());
  router.use(
    express.static(WEB_ROOT, {
      setHeaders: (response, file) =>
        response.setHeader('Cache-Control', isHashed(file) ? 'public, max-age=31536000, immutable' : 'no-cache'),
    }),
  );
  router.get('/{*link}', (request, response, next) => {
    const page = path.join(WEB_ROOT, 'index.html');
    const isLink = request.accepts('html') && !path.extname(request.path) && !request.path.startsWith('/api/');
    if (!isLink) return next();
    if (!existsSync(page)) return void response.status(503).send('The app is not built yet: run npm start.');
    response.setHeader('Cache-Control', 'no-cache');
    response.sendFile(page);
  });
  return router;
}
