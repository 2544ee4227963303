import type { RequestHandler } from 'express';

const LOCAL_ADDRESSES = ['127.0.0.1', '::1', '::ffff:127.0.0.1'];
const LOCAL_HOST = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/** Allows only pages and programs on this machine, even while the server is open to others. */
export const localhostOnly: RequestHandler = (request, response, next) => {
  const { origin, host } = request.headers;
  const isOwnPage = origin === undefined || LOCAL_HOST.test(origin.replace(/^https?:\/\//, ''));
  const isOwn = LOCAL_ADDRESSES.includes(request.socket.remoteAddress ?? '') && LOCAL_HOST.test(host ?? '');
  if (isOwn && isOwnPage) next();
  else response.status(403).end();
};
