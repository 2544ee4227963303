import type { RequestHandler } from 'express';

/** Refuses requests from pages of other sites or ports, which could otherwise act for a signed-in player. */
export const sameOriginOnly: RequestHandler = (request, response, next) => {
  const site = request.get('Sec-Fetch-Site');
  if (site === 'cross-site' || site === 'same-site') response.status(403).end();
  else next();
};
