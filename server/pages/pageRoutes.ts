import type { Feature } from '../Feature';
import { pages } from './pages';
import { renderPage } from './renderPage';
import { supportChat } from './supportChat';

/** The product's web site, as far as the app opens it. */
export const pageRoutes: Feature = (_world, app) => {
  for (const [path, page] of Object.entries(pages)) {
    app.get(path, (_request, response) => void response.send(renderPage(page)));
  }
  app.get(['/freshdesk.html', '/zariviruzeze_haptik.html'], (_request, response) => void response.send(supportChat));
};
