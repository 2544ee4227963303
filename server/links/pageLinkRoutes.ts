import type { Feature } from '../Feature';

/** The host name under which this server stands in for the link service. */
const HOST = 'links.localhost';

/** Parses the URL as a browser does: the host of "http://localhost:1@other.example/" is other.example. */
function isOwnPage(url: string): boolean {
  if (!URL.canParse(url)) return false;
  const { protocol, hostname } = new URL(url);
  return ['http:', 'https:'].includes(protocol) && ['localhost', '127.0.0.1'].includes(hostname);
}

/** Stands in for the service behind links that open the app. Tests set the target of links without `?link=…`. */
export const pageLinkRoutes: Feature = (world, app) => {
  const targets = new Map<string, string>();
  world.control.on('setShortLink', ({ path, url }) => {
    targets.set(path, url);
  });

  app.get('/{*link}', (request, response, next) => {
    if (request.hostname !== HOST) return next();
    const { link } = request.query;
    const url = typeof link === 'string' ? link : targets.get(request.path);
    response.setHeader('Access-Control-Allow-Origin', '*');
    if (!url) return void response.status(404).end();
    // The app gets the target as JSON, and opens it itself; a browser is redirected to it.
    if (request.accepts(['html', 'json']) === 'json') return void response.json({ url });
    if (isOwnPage(url)) return void response.redirect(url);
    response.status(400).end();
  });
};
