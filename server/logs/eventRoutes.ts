import express from 'express';
import type { Feature } from '../Feature';

/**
 * Stands in for the external analytics services. The app sends its events in batches. Each event names its user, and is
 * counted once even if it is sent again.
 */
export const eventRoutes: Feature = (world, app) => {
  const seenIds = new Set<string>();
  app.post('/events', express.json({ limit: '1mb' }), (request, response) => {
    const events = Array.isArray(request.body) ? request.body.filter((event) => event?.name) : [];
    for (const { id, userId, service, name, properties } of events) {
      if (seenIds.has(id)) continue;
      if (id) seenIds.add(id);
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
