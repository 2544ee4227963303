import type { Request } from 'express';

/** For addresses in replies: a phone needs them whole. */
export const originOf = (request: Request) => `${request.protocol}://${request.get('host')}`;
