import type { Feature } from '../Feature';
import { requireSession, succeed } from '../http/envelope';
import { inPaise } from '../ledger/ledger';

/** The tax on winnings at the turn of the financial year. */
export const taxRoutes: Feature = (world, app) => {
  const { taxes } = world;
  world.control.on('setTax', ({ userId, stage, isBlocked, refundRupees = 50 }) => {
    if (stage) taxes.enter(userId, stage, inPaise(refundRupees));
    if (isBlocked !== undefined) taxes.block(userId, isBlocked);
  });

  app.get('/api/tds-liability', requireSession(world), (_request, response) => {
    succeed(response, taxes.liabilityOf(response.locals.userId));
  });
  app.get('/api/tds-liability/block-status', requireSession(world), (_request, response) => {
    succeed(response, { blocked: taxes.isBlocked(response.locals.userId) });
  });
};
