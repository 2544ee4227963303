import type { RequestHandler } from 'express';

/** Browsers say which page makes them ask. A page of another site, or of another port, does not act for our players. */
export const ownPagesOnly: RequestHandler = (request, response, next) => {
  const asker = request.get('Sec-Fetch-Site');
  if (asker === 'cross-site' || asker === 'same-site') response.status(403).end();
  else next();
};
