import type { RequestHandler } from 'express';

const LOCAL_ADDRESSES = ['127.0.0.1', '::1', '::ffff:127.0.0.1'];
const LOCAL_HOST = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/** Refuses other machines, and POST requests from pages of other sites, even if the server is open to the network. */
export const localhostOnly: RequestHandler = (request, response, next) => {
  const { origin, host } = request.headers;
  const isLocalPage = origin === undefined || LOCAL_HOST.test(origin.replace(/^https?:\/\//, ''));
  // Checking the host as well stops other sites whose domain name points to this machine.
  const isLocalClient = LOCAL_ADDRESSES.includes(request.socket.remoteAddress ?? '') && LOCAL_HOST.test(host ?? '');
  if (isLocalClient && isLocalPage) next();
  else response.status(403).end();
};
