import type { IncomingMessage } from 'node:http';

/**
 * Returns the origin for URLs in responses, since phones need absolute ones. A reverse proxy in front of this server
 * reports https in a header: an https page loads neither pictures nor sockets over http.
 */
export const originOf = ({ headers }: Pick<IncomingMessage, 'headers'>) =>
  `${headers['x-forwarded-proto'] === 'https' ? 'https' : 'http'}://${headers.host}`;

/** Returns the full URL of a picture, "" for an invalid one. Pictures on this server are stored as paths. */
export const absoluteUrl = (picture: string, origin: string) =>
  URL.canParse(picture, origin) ? new URL(picture, origin).href : '';
