import type { RequestHandler } from 'express';

const OWN_ADDRESSES = ['127.0.0.1', '::1', '::ffff:127.0.0.1'];
const OWN_HOST = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/** Lets only this machine's own pages and programs on, also while the server is open to others. */
export const ownMachineOnly: RequestHandler = (request, response, next) => {
  const { origin, host } = request.headers;
  const isOwnPage = origin === undefined || OWN_HOST.test(origin.replace(/^https?:\/\//, ''));
  const isOwn = OWN_ADDRESSES.includes(request.socket.remoteAddress ?? '') && OWN_HOST.test(host ?? '');
  if (isOwn && isOwnPage) next();
  else response.status(403).end();
};
