import express from 'express';
import type { Feature } from '../Feature';
import { succeed } from '../http/envelope';

/** Errors that the payment screens report. They can be read in the request log. */
export const errorRoutes: Feature = (_world, app) => {
  app.post('/api/error', express.text({ type: () => true, limit: '1mb' }), (_request, response) => {
    succeed(response);
  });
};
