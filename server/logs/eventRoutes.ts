import express from 'express';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../features';

/** Stands in for the outside analytics services: the app's events arrive here, several at a time. */
export const eventRoutes: Feature = (world, app) => {
  app.post('/events', express.json({ limit: '1mb' }), (request, response) => {
    const userId = world.sessions.userOf(sidOf(request));
    const events = Array.isArray(request.body) ? request.body : [];
    for (const { service, name, properties } of events) {
      world.logs.event({ service: String(service), name: String(name), properties: properties ?? {}, userId });
    }
    response.status(204).end();
  });
};
