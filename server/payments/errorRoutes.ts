import express from 'express';
import type { Feature } from '../Feature';
import { succeed } from '../http/envelope';

/** Accepts the error reports of the payment screens. The request log contains them, so nothing else is stored. */
export const errorRoutes: Feature = (_world, app) => {
  app.post('/api/error', express.text({ type: () => true, limit: '1mb' }), (_request, response) => {
    succeed(response);
  });
};
