import type { Feature } from '../Feature';
import { requireSession } from '../http/envelope';
import { PROMOS, promoRecord } from './promos';

/** Promo codes of the classic add-cash screen. */
export const promoRoutes: Feature = (world, app) => {
  app.get('/api/addCash/getAllPromocodes', requireSession(world), (_request, response) => {
    response.json(
      Object.entries(PROMOS).map(([code, { offer, description, details }]) => ({ code, offer, description, details })),
    );
  });
  app.get('/api/addCash/validate/:code', requireSession(world), (request, response) => {
    response.json(promoRecord(request.params.code));
  });
};
