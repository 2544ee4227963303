import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { formatAmount, rupees } from '../ledger/ledger';
import { PRESELECTED_OFFER, paidOut, paiseOf } from './quotes';
import { LIMITS } from './withdrawalLimits';
import { offerRecord, taxRecord } from './withdrawalReplies';

const isWithinLimits = (paise: number) => paise >= LIMITS.min && paise <= LIMITS.max;

/** Calculates what a withdrawal would pay out: with tax (TDS), or with an offer that avoids the tax. */
export const quoteRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  const { withdrawals } = world;

  app.post('/bfm/tds/info', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const requested = paiseOf(request.body?.amount);
    if (!isWithinLimits(requested)) return void refuse(response, { code: 400, message: 'Enter a valid amount' });
    succeed(response, taxRecord(withdrawals.quote(userId, requested)));
  });

  // Accepts the id of the quote, or of the withdrawal that was made with it.
  app.get('/bfm/tds/info/:id', signedIn, (request, response) => {
    const { userId } = response.locals;
    const id = Number(request.params.id);
    const quote = withdrawals.findQuote(userId, id) ?? withdrawals.find(userId, id)?.quote;
    if (quote) succeed(response, taxRecord(quote));
    else refuse(response, { code: 404, message: 'We do not know this withdrawal.' });
  });

  app.get('/bfm/api/withdrawal/offer-popup', signedIn, ({ query }, response) => {
    const { userId } = response.locals;
    const requested = paiseOf(query.withdrawalAmount);
    if (!isWithinLimits(requested)) return void refuse(response, { code: 400, message: 'Enter a valid amount' });
    const withTds = withdrawals.quote(userId, requested);
    const [mostToBank] = withTds.tds > 0 ? withdrawals.offers(userId, requested) : [];
    if (!mostToBank) return void response.json({ status: { success: true } });
    const totalAmount = rupees(requested);
    const label = `${formatAmount(paidOut(mostToBank))} to your bank`;
    response.json({
      status: { success: true },
      showOfferPopUp: true,
      withdrawalOptions: [
        { isOfferFlow: false, totalAmount, tdsDeducted: rupees(withTds.tds), netAmount: rupees(paidOut(withTds)) },
        // An offer deducts no tax, but turns part of the amount into game balance.
        { isOfferFlow: true, totalAmount, label, tdsDeducted: 0, netAmount: totalAmount },
      ],
    });
  });

  app.get('/bfm/api/withdrawal/offer-page', signedIn, ({ query }, response) => {
    const requested = paiseOf(query.withdrawalAmount);
    if (!isWithinLimits(requested)) return void refuse(response, { code: 400, message: 'Enter a valid amount' });
    const offers = withdrawals.offers(response.locals.userId, requested).map(offerRecord);
    response.json({
      status: { success: true },
      regularPack: offers.filter(({ offerType }) => offerType === PRESELECTED_OFFER),
      boosterPack: offers.filter(({ offerType }) => offerType !== PRESELECTED_OFFER),
      selectedOfferType: PRESELECTED_OFFER,
    });
  });
};
