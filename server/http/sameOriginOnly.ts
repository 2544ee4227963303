import type { RequestHandler } from 'express';

/** Browsers report what kind of page makes a request. Pages of other sites or ports must not act for our players. */
export const sameOriginOnly: RequestHandler = (request, response, next) => {
  const site = request.get('Sec-Fetch-Site');
  if (site === 'cross-site' || site === 'same-site') response.status(403).end();
  else next();
};
