import path from 'node:path';
import express, { type Request } from 'express';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { pages } from './pages';
import { renderPage } from './renderPage';
import { supportChat } from './supportChat';

const FONT_FOLDER = path.dirname(require.resolve('@fontsource/poppins/package.json'));

/** The free edition's terms have their own paths: before sign-in, the server can't tell the editions apart. */
const FREE_EDITION_PATHS = ['/terms-and-conditions', '/privacy-policy'];

/** The product's website: the pages that the app opens, such as its terms, help and support chat. */
export const pageRoutes: Feature = (world, app) => {
  const isForFreeApp = (request: Request) => world.sessions.isFreeApp(sidOf(request));
  app.use('/fonts/poppins', express.static(FONT_FOLDER, { maxAge: '1y' }));
  for (const [path, page] of Object.entries(pages)) {
    app.get(path, (request, response) => {
      response.send(renderPage(page, FREE_EDITION_PATHS.includes(path) || isForFreeApp(request)));
    });
  }
  // The app opens the second address. The first is only in `STATIC_URL`, where nothing uses it.
  app.get(['/freshdesk.html', '/zariviruzeze_haptik.html'], (request, response) => {
    response.send(supportChat(isForFreeApp(request)));
  });
};
