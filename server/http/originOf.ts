import type { Request } from 'express';

/** For addresses in replies: a phone needs them whole. */
export const originOf = (request: Request) => `${request.protocol}://${request.get('host')}`;

/** Our own pictures lie on this server, which not everybody reaches under the same name. */
export const addressAt = (picture: string, origin: string) =>
  URL.canParse(picture, origin) ? new URL(picture, origin).href : '';
