import type { Feature } from '../Feature';
import { readJson, requireSession } from '../http/envelope';
import { OneTimeCodes } from '../login/oneTimeCodes';
import { phoneOf } from '../login/phoneRoutes';
import { checkCard } from './cards';
import { sendRefusal, sendResult } from './serviceReply';

const CODE_DIGITS = 6;
const UNKNOWN_WALLET = 'We do not know this wallet. Please request a new code.';

/** The cards and the Paytm wallet that players save to pay with. The wallet is linked with a code sent to its phone. */
export const savedMethodRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  const { savedMethods } = world;
  /** The codes that link a wallet, by user. A new request makes the previous code invalid. */
  const linkCodes = new OneTimeCodes(world.clock, { digits: CODE_DIGITS });

  const walletOf = (userId: number, walletId: unknown) => {
    const wallet = savedMethods.walletOf(userId);
    return wallet?.id === walletId ? wallet : undefined;
  };

  app.post('/api/paymentservice/v2/card/validate', readJson, signedIn, (request, response) => {
    const { cardNumber, monthAndYear } = request.body ?? {};
    sendResult(response, checkCard(String(cardNumber), String(monthAndYear), world.clock.now()));
  });

  app.post('/api/paymentservice/v2/card/remove', readJson, signedIn, (request, response) => {
    const isRemoved = savedMethods.removeCard(response.locals.userId, String(request.body?.cardToken));
    if (isRemoved) sendResult(response, { success: true });
    else sendRefusal(response, 'This card could not be removed.');
  });

  app.post('/api/paymentservice/v2/wallet/create', readJson, signedIn, (request, response) => {
    const { gateway, mobileNumber } = request.body ?? {};
    const mobile = String(mobileNumber);
    if (gateway !== 'PAYTM' || !/^\d{10}$/.test(mobile))
      return void sendRefusal(response, 'Enter a valid mobile number');
    const { userId } = response.locals;
    const sent = linkCodes.request(String(userId));
    if (sent.state === 'tooOften')
      return void sendRefusal(response, 'Too many codes requested. Please try again later.');
    const wallet = savedMethods.openWallet(userId, mobile);
    // The browser that has requested the code also receives it, like a phone.
    world.inbox.send(mobile, `${sent.code} links your Paytm wallet. Never share it.`, phoneOf(request, response));
    sendResult(response, { wallet_id: wallet.id });
  });

  app.post('/api/paymentservice/v2/wallet/link', readJson, signedIn, (request, response) => {
    const { walletId, otp } = request.body ?? {};
    const { userId } = response.locals;
    const wallet = walletOf(userId, walletId);
    if (!wallet) return void sendRefusal(response, UNKNOWN_WALLET);
    // Without a response, the player may submit the same code again.
    if (wallet.linked) return void sendResult(response, wallet);
    const { state } = linkCodes.check(String(userId), String(otp));
    if (state === 'wrong') return void sendRefusal(response, 'Wrong code. Please check it.');
    if (state === 'invalid')
      return void sendRefusal(response, 'This code is no longer valid. Please request a new one.');
    savedMethods.linkWallet(wallet);
    sendResult(response, wallet);
  });

  app.post('/api/paymentservice/v2/wallet/delink', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    if (!walletOf(userId, request.body?.walletId)) return void sendRefusal(response, UNKNOWN_WALLET);
    savedMethods.removeWallet(userId);
    sendResult(response, { success: true });
  });

  app.post('/api/paymentservice/v2/wallet/refresh', readJson, signedIn, (request, response) => {
    const wallet = walletOf(response.locals.userId, request.body?.walletId);
    if (wallet?.linked) sendResult(response, wallet);
    else sendRefusal(response, UNKNOWN_WALLET);
  });
};
