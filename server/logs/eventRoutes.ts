import express from 'express';
import type { Feature } from '../Feature';

/**
 * Stands in for the outside analytics services: the app's events arrive here, several at a time. Each tells itself
 * whose it is, and counts once, however often it comes.
 */
export const eventRoutes: Feature = (world, app) => {
  const known = new Set<string>();
  app.post('/events', express.json({ limit: '1mb' }), (request, response) => {
    const events = Array.isArray(request.body) ? request.body.filter((event) => event?.name) : [];
    for (const { id, userId, service, name, properties } of events) {
      if (known.has(id)) continue;
      if (id) known.add(id);
      world.logs.event({
        service: String(service),
        name: String(name),
        properties: properties ?? {},
        userId: Number(userId) || undefined,
      });
    }
    response.status(204).end();
  });
};
