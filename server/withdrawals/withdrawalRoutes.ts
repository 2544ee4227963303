import type { Account } from '../accounts/accounts';
import { blockFlags } from '../accounts/moneyRefusal';
import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { rupees } from '../ledger/ledger';
import { credited, RECOMMENDED_OFFER } from './quotes';
import { taxRecord, toldOffer, toldWithdrawal } from './withdrawalReplies';
import { type Destination, LIMITS, type Refusal, type Withdrawal } from './withdrawals';

const BANK = 1;
const UPI = 3;

/** A number, or its text with at most two decimals. */
const paiseOf = (value: unknown) =>
  /^\d{1,7}(\.\d{1,2})?$/.test(String(value)) ? Math.round(Number(value) * 100) : Number.NaN;

const isValid = (paise: number) => paise >= LIMITS.least && paise <= LIMITS.most;

function destinationOf({ paymentMode, accountNumber, vpa }: Record<string, unknown>): Destination | undefined {
  if (paymentMode === BANK) return { mode: 'BANK', accountNumber: String(accountNumber) };
  return paymentMode === UPI ? { mode: 'UPI', upiHandle: String(vpa) } : undefined;
}

const toldLast = ({ destination }: Withdrawal) =>
  destination.mode === 'BANK'
    ? { paymentMode: BANK, accountNumber: destination.accountNumber }
    : { paymentMode: UPI, upiHandle: destination.upiHandle };

/** Taking winnings out: accounts, the figures, the withdrawal and what becomes of it. */
export const withdrawalRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  const { withdrawals, payouts, taxes } = world;
  /** What tests want the accounts call to say. */
  const answers = new Map<number, object>();

  world.control.on('setWithdrawals', ({ userId, answers: wanted }) => void answers.set(userId, wanted));
  world.control.on('givePayoutAccounts', ({ userId }) => {
    payouts.addBank(userId, { name: 'Asha Rao', accountNumber: '50100012347890', ifsc: 'SBIN0001234' });
    payouts.addUpi(userId, 'asha@ybl', 'Asha Rao');
  });
  world.control.on('settleWithdrawal', ({ userId, transactionId, statusId }) => {
    const withdrawal = withdrawals.find(userId, transactionId);
    if (!withdrawal) throw new Error(`No withdrawal ${transactionId}`);
    withdrawals.settle(withdrawal, statusId);
  });

  app.get('/api/user/withdrawal/accounts', signedIn, (request, response) => {
    const { userId } = response.locals;
    const { isBlocked, showKyc, showPaymentProof } = blockFlags(world.accounts.find(userId) as Account, 'withdraw');
    const origin = originOf(request);
    const withPicture = <T extends { bankImgUrl: string }>(account: T): T => ({
      ...account,
      bankImgUrl: account.bankImgUrl && origin + account.bankImgUrl,
    });
    const [last] = withdrawals.of(userId);
    succeed(response, {
      isValidRequest: true,
      isWithdrawAllowed: withdrawals.isAllowedToday(userId),
      isWithdrawalBlocked: isBlocked,
      showWithdrawalKyc: showKyc,
      showPaymentProof,
      isKycRequired: false,
      isOldFlow: false,
      minimumWithdrawalLimit: rupees(LIMITS.least),
      maximumWithdrawalLimit: rupees(LIMITS.most),
      maxWithdrawWithoutTds: rupees(withdrawals.taxFreeOf(userId)),
      lfWithdrawalBalance: rupees(withdrawals.lifetimeOf(userId)),
      enableBank: true,
      enableUPI: true,
      bankAccounts: payouts.banksOf(userId).map(withPicture),
      upiIds: payouts.upisOf(userId).map(withPicture),
      lastWithdrawalDetails: last && toldLast(last),
      ...answers.get(userId),
    });
  });

  // The outcome stands on the body itself, where other calls have the reply's status.
  app.post('/api/wallet/verify/bank', readJson, signedIn, (request, response) => {
    const { name, accountNumber, ifsc } = request.body ?? {};
    const account = { name: String(name ?? ''), accountNumber: String(accountNumber), ifsc: String(ifsc) };
    const added = payouts.addBank(response.locals.userId, account);
    if ('refused' in added) response.json({ status: 5, displayMessage: added.refused });
    else response.json({ status: added.status, displayMessage: added.message });
  });

  app.post('/api/upi/verify', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const { firstName, displayName } = world.accounts.find(userId) as Account;
    const added = payouts.addUpi(userId, String(request.body?.upiHandle), firstName || displayName);
    if ('refused' in added) response.json({ upiValid: false, errorMsg: added.refused });
    else response.json({ upiValid: true, status: added.status, displayMessage: added.message });
  });

  app.post('/bfm/tds/info', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const requested = paiseOf(request.body?.amount);
    if (!isValid(requested)) return void refuse(response, { code: 400, message: 'Enter a valid amount' });
    succeed(response, taxRecord(withdrawals.quote(userId, requested)));
  });

  // By the quote, or by the withdrawal that was made of it.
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
    if (!isValid(requested)) return void refuse(response, { code: 400, message: 'Enter a valid amount' });
    const withTds = withdrawals.quote(userId, requested);
    const offers = withTds.tds > 0 ? withdrawals.offers(userId, requested) : [];
    if (offers.length === 0) return void response.json({ status: { success: true } });
    const totalAmount = rupees(requested);
    response.json({
      status: { success: true },
      showOfferPopUp: true,
      withdrawalOptions: [
        { isOfferFlow: false, totalAmount, tdsDeducted: rupees(withTds.tds), netAmount: rupees(credited(withTds)) },
        { isOfferFlow: true, totalAmount, label: 'No TDS', tdsDeducted: 0, netAmount: totalAmount },
      ],
    });
  });

  app.get('/bfm/api/withdrawal/offer-page', signedIn, ({ query }, response) => {
    const requested = paiseOf(query.withdrawalAmount);
    if (!isValid(requested)) return void refuse(response, { code: 400, message: 'Enter a valid amount' });
    const offers = withdrawals.offers(response.locals.userId, requested).map(toldOffer);
    response.json({
      status: { success: true },
      regularPack: offers.filter(({ offerType }) => offerType === 0),
      boosterPack: offers.filter(({ offerType }) => offerType !== 0),
      selectedOfferType: RECOMMENDED_OFFER,
      recommendedOfferType: RECOMMENDED_OFFER,
    });
  });

  app.post('/bfm/api/v2/withdrawal', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const body = request.body ?? {};
    const result = createFor(userId, body);
    if ('errorMessage' in result) return void succeed(response, { withdrwalRequestCreated: false, ...result });
    succeed(response, {
      withdrwalRequestCreated: true,
      result: {
        transactionId: result.transactionId,
        amount: rupees(credited(result.quote)),
        transactionStatusId: result.statusId,
        message: 'Your withdrawal request has been received.',
      },
    });
  });

  function createFor(userId: number, body: Record<string, unknown>): Withdrawal | Refusal {
    const destination = destinationOf(body);
    if (!destination) return { errorMessage: 'Choose where the money should go.' };
    if (taxes.isBlocked(userId)) return { errorMessage: 'Withdrawal is paused while the tax of the year is deducted.' };
    // Without a quote the request itself names the gross amount.
    const isDirect = body.id === null || body.id === undefined;
    const quote = isDirect
      ? withdrawals.quote(userId, paiseOf(body.amount))
      : withdrawals.findQuote(userId, Number(body.id));
    return quote ? withdrawals.create(userId, quote, destination) : { errorMessage: 'Please check the figures again.' };
  }

  app.get('/bfm/api/withdrawal/:id', signedIn, (request, response) => {
    const withdrawal = withdrawals.find(response.locals.userId, Number(request.params.id));
    if (withdrawal) succeed(response, { data: toldWithdrawal(world, withdrawal) });
    else refuse(response, { code: 404, message: 'We do not know this withdrawal.' });
  });

  app.post('/bfm/api/withdrawal/cancel', readJson, signedIn, (request, response) => {
    if (withdrawals.cancel(response.locals.userId, Number(request.body?.id))) succeed(response);
    else refuse(response, { code: 400, message: 'The bank has this withdrawal already. It cannot be cancelled.' });
  });
};
