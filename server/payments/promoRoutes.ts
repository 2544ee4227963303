import type { Feature } from '../Feature';
import { requireSession } from '../http/envelope';
import { originOf } from '../http/originOf';
import { PROMOS, promoRecord } from './promos';

/** Promo codes of the classic add-cash screen. */
export const promoRoutes: Feature = (world, app) => {
  app.get('/api/addCash/getAllPromocodes', requireSession(world), (request, response) => {
    const img = `${originOf(request)}/files/appImages/missionGift.webp`;
    response.json(
      Object.entries(PROMOS).map(([code, { offer, description, details }]) => ({
        code,
        offer,
        description,
        details,
        img,
      })),
    );
  });
  app.get('/api/addCash/validate/:code', requireSession(world), (request, response) => {
    response.json(promoRecord(request.params.code));
  });
};
