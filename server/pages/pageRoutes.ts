import path from 'node:path';
import express, { type Request } from 'express';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { pages } from './pages';
import { renderPage } from './renderPage';
import { supportChat } from './supportChat';

const FONT = path.dirname(require.resolve('@fontsource/poppins/package.json'));

/** The free edition has its own terms, which people can read before they sign in. */
const FREE_PAGES = ['/terms-and-conditions', '/privacy-policy'];

/** The pages of the product's web site that the app opens. */
export const pageRoutes: Feature = (world, app) => {
  const isForFreeApp = (request: Request) => world.sessions.isFreeApp(sidOf(request));
  app.use('/fonts/poppins', express.static(FONT, { maxAge: '1y' }));
  for (const [path, page] of Object.entries(pages)) {
    app.get(path, (request, response) => {
      response.send(renderPage(page, FREE_PAGES.includes(path) || isForFreeApp(request)));
    });
  }
  app.get(['/freshdesk.html', '/zariviruzeze_haptik.html'], (request, response) => {
    response.send(supportChat(isForFreeApp(request)));
  });
};
