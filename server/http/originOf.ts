import type { IncomingMessage } from 'node:http';

/**
 * For addresses in replies: a phone needs them whole. A web server in front of this one may speak https in its place, and
 * says so: a page by https takes neither pictures nor sockets by http.
 */
export const originOf = ({ headers }: Pick<IncomingMessage, 'headers'>) =>
  `${headers['x-forwarded-proto'] === 'https' ? 'https' : 'http'}://${headers.host}`;

/** Our own pictures lie on this server, which not everybody reaches under the same name. */
export const addressAt = (picture: string, origin: string) =>
  URL.canParse(picture, origin) ? new URL(picture, origin).href : '';
