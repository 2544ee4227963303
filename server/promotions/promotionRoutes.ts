import type { Feature } from '../Feature';
import { readJson, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { inPaise } from '../ledger/ledger';
import { BONUS_CODE } from '../ledger/reasons';
import { addCashBanner, promoMessages } from './banners';
import { BonusCodes } from './bonusCodes';

const BONUS_WALLET = 0;

export const promotionRoutes: Feature = (world, app) => {
  const codes = new BonusCodes();

  app.get('/api/addCash/getBanner', requireSession(world), (request, response) => {
    succeed(response, addCashBanner(originOf(request)));
  });

  // The lists lie in the body itself, not under "data".
  app.get('/api/banners', requireSession(world), (request, response) => {
    response.json({ status: { success: true, errors: [] }, promoMessages: promoMessages(originOf(request)) });
  });

  app.post('/api/voucher/redeemption', readJson, requireSession(world), (request, response) => {
    const { userId } = response.locals;
    const { statusId, rupees, message } = codes.redeem(userId, String(request.body?.voucher ?? ''));
    if (rupees) {
      world.ledger.post({
        userId,
        purse: 'bonus',
        paise: inPaise(rupees),
        reason: BONUS_CODE,
        reference: 'bonus code',
      });
    }
    succeed(response, { statusId, amount: rupees, 'reward-type': BONUS_WALLET, Message: message });
  });
};
