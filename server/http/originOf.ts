import type { IncomingMessage } from 'node:http';

/**
 * Returns the origin for URLs in responses, since phones need absolute ones. A reverse proxy in front of this server
 * reports https in a header: an https page loads neither pictures nor sockets over http.
 */
export const originOf = ({ headers }: Pick<IncomingMessage, 'headers'>) =>
  `${headers['x-forwarded-proto'] === 'https' ? 'https' : 'http'}://${headers.host}`;

/** Resolves a picture's URL. Our own pictures are on this server, which clients may reach under different names. */
export const absoluteUrl = (picture: string, origin: string) =>
  URL.canParse(picture, origin) ? new URL(picture, origin).href : '';
