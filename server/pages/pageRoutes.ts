import path from 'node:path';
import express from 'express';
import type { Feature } from '../Feature';
import { pages } from './pages';
import { renderPage } from './renderPage';
import { supportChat } from './supportChat';

const FONT = path.dirname(require.resolve('@fontsource/poppins/package.json'));

/** The product's web site, as far as the app opens it. */
export const pageRoutes: Feature = (_world, app) => {
  app.use('/fonts/poppins', express.static(FONT, { maxAge: '1y' }));
  for (const [path, page] of Object.entries(pages)) {
    app.get(path, (_request, response) => void response.send(renderPage(page)));
  }
  app.get(['/freshdesk.html', '/zariviruzeze_haptik.html'], (_request, response) => void response.send(supportChat));
};
