import express from 'express';
import type { Feature } from '../Feature';
import { succeed } from '../http/envelope';

/** What the payment screens report. It is read in the log of requests. */
export const errorRoutes: Feature = (_world, app) => {
  app.post('/api/error', express.text({ type: () => true, limit: '1mb' }), (_request, response) => {
    succeed(response);
  });
};
