import { rupees } from '../ledger/ledger';
import { entryRefusal } from '../matchmaking/entryRefusal';
import { purseFacts, termsOf } from '../matchmaking/termsOf';
import { startedServer } from '../testServer';
import { checkCard } from './cards';

let server: Awaited<ReturnType<typeof startedServer>>;
beforeAll(async () => {
  server = await startedServer();
});
afterAll(() => server.http.close());

const PAY = '/api/paymentservice/v4/payment/user/pay';
const CLASSIC_PAY = '/api/paymentservice/v3/payment/user/pay';
const BY_UPI_ID = { paymentMode: 'COLLECT', subMethod: 'ab@ybl', custVpa: 'ab@ybl', paymentInstrument: '@ybl' };
const BY_CARD = { paymentMode: 'CREDIT', subMethod: 'CARD', paymentInstrument: 'CREDIT_VISA', toSave: true };

let players = 0;
const signIn = () => {
  players += 1;
  return server.signIn(`95000000${String(players).padStart(2, '0')}`);
};
type Player = ReturnType<typeof signIn>;

async function orderOf({ post }: Player, body: object = BY_UPI_ID, amount: unknown = '500', path = PAY) {
  const { data } = await post(path, { amount, addCashDetails: { discountCredits: 99_999 }, ...body });
  return { orderId: data.data.orderId, clientAuthToken: data.data.sessionToken };
}

test('a paid order is credited once and by the own figures, and the receipt says so', async () => {
  const player = signIn();
  const before = server.world.ledger.balances(player.userId);
  const order = await orderOf(player);
  const pay = () => player.post('/payment-sdk/end', { ...order, outcome: 'CHARGED' });
  expect(await pay()).toMatchObject({
    event: 'process_result',
    payload: { status: 'CHARGED', orderId: order.orderId },
  });
  expect(await pay()).toHaveProperty('error');
  server.world.control.run('settleOrder', { userId: player.userId, orderId: order.orderId });
  const after = server.world.ledger.balances(player.userId);
  expect(after.deposit - before.deposit).toBe(390_63);
  expect(after.discountCredit - before.discountCredit).toBe(109_37);

  const { data } = await player.call(`/api/paymentservice/v4/order/details/${order.orderId}`);
  expect(data.data).toMatchObject({
    status: 'PAID',
    paymentDetail: { upi: { upiId: 'ab@ybl' } },
    addCashDetails: { transactionAmount: 500, totalTax: 109.37, taxableAmount: 390.63, buyInValue: 500 },
  });
  const link = await player.call(`/api/paymentservice/v4/invoice/link?orderId=${order.orderId}`);
  const invoice = await fetch(link.data.data.result.invoicePdfLink);
  expect((await invoice.text()).startsWith('%PDF-')).toBe(true);
  const ofOther = await signIn().call(`/api/paymentservice/v4/order/details/${order.orderId}`);
  expect(ofOther.data).toMatchObject({ status: { statusCode: 404 }, data: null });
});

test.each([
  [33, 33],
  [9, 25],
])('who lacks ₹%s for an entry can pay it with ₹%s more in the classic wallet', async (lacks, asked) => {
  const player = signIn();
  server.world.control.run('setUser', { userId: player.userId, walletSwitch: false });
  const before = server.world.ledger.balances(player.userId);
  const fee = rupees(before.deposit + before.game + before.winnings + before.instantCash) + lacks;
  const entry = { fee };
  expect(purseFacts(server.world, player.userId, entry)).toMatchObject({ addCashRequired: asked });
  const refusal = entryRefusal(server.world, player.userId, termsOf(entry, server.world.settings));
  expect(refusal?.message).toContain(`Add ₹${asked} more`);
  const order = await orderOf(player, BY_UPI_ID, String(asked), CLASSIC_PAY);
  await player.post('/payment-sdk/end', { ...order, outcome: 'CHARGED' });
  const after = server.world.ledger.balances(player.userId);
  expect(after.deposit - before.deposit).toBe(asked * 100);
  expect(purseFacts(server.world, player.userId, entry)).toMatchObject({ isInsufficientFund: false });
});

test.each<[string, string | undefined, { [purse: string]: number }]>([
  ['500', undefined, { deposit: 500_00, instantCash: 50_00 }],
  ['105', undefined, { deposit: 105_00, instantCash: 10_00 }],
  // The newer wallet shows a bonus as credits.
  ['105', 'extra10', { deposit: 105_00, discountCredit: 10_00 }],
  ['99', 'EXTRA10', { deposit: 99_00 }],
])(
  'a classic order of ₹%s with the code %s brings what was offered, though the wallet changes before it is paid',
  async (amount, promoCode, expected) => {
    const player = signIn();
    const switchWallet = (walletSwitch: boolean) =>
      server.world.control.run('setUser', { userId: player.userId, walletSwitch });
    switchWallet(false);
    const { orderId } = await orderOf(player, { ...BY_UPI_ID, promoCode }, amount, CLASSIC_PAY);
    switchWallet(true);
    server.world.control.run('settleOrder', { userId: player.userId, orderId });
    const lines = server.world.ledger.history(player.userId).filter(({ reference }) => reference === orderId);
    expect(Object.fromEntries(lines.map(({ purse, paise }) => [purse, paise]))).toEqual(expected);
    expect(lines).toHaveLength(Object.keys(expected).length);
    const { userSummary } = await player.call('/api/v2/total-game-summary');
    expect(userSummary.Cashback).toEqual({ count: promoCode ? 1 : 0, earning: rupees(expected.discountCredit ?? 0) });
  },
);

test.each([
  [true, PAY, 'GST_BACK', undefined],
  [true, PAY, 'CASH10', 4002],
  [true, CLASSIC_PAY, 'GST_BACK', 4002],
  [false, CLASSIC_PAY, 'CASH10', undefined],
  [false, CLASSIC_PAY, 'GST_BACK', 4002],
  // The offer may have been asked for anew since the wallet has changed.
  [false, PAY, 'CASH10', 4002],
])('with the newer wallet %s, an order at %s by the offer %s is outdated: %s', async (...row) => {
  const [walletSwitch, path, offerId, statusCode] = row;
  const { userId, post } = signIn();
  server.world.control.run('setUser', { userId, walletSwitch });
  const { data } = await post(path, { amount: '500', ...BY_UPI_ID, offerId });
  expect([data.status.statusCode, data.data === null]).toEqual([statusCode, statusCode !== undefined]);
});

test.each([
  ['has ended', 'ENDED', 'This offer has ended.'],
  ['is for another method', 'BANKDAY', 'This code counts only on net banking.'],
  ['is no text', { toString: 1 }, 'We do not know this code.'],
])('a code that %s makes no order', async (_name, promoCode, errorMessage) => {
  const { userId, post } = signIn();
  server.world.control.run('setUser', { userId, walletSwitch: false });
  const { data } = await post(CLASSIC_PAY, { amount: '500', ...BY_UPI_ID, promoCode });
  expect(data).toMatchObject({ status: { errorMessage }, data: null });
});

test('every offer can be read about', async () => {
  const { call } = signIn();
  for (const offerId of ['GST_BACK', 'CASH10', 'EXTRA10'])
    expect((await call(`/api/getAddCashOffer/KnowMore/${offerId}`)).header[0]).toBe('add_cash');
});

test.each(['PENDING_VBV', 'AUTHORIZATION_FAILED', 'NEW', 'JUSPAY_DECLINED', 'SDK_ERROR'])(
  'a payment that ends with %s moves nothing',
  async (outcome) => {
    const player = signIn();
    const before = server.world.ledger.balances(player.userId);
    const order = await orderOf(player);
    await player.post('/payment-sdk/end', { ...order, outcome });
    expect(await player.post('/payment-sdk/end', { ...order, outcome: 'CHARGED' })).toHaveProperty('error');
    expect(server.world.ledger.balances(player.userId)).toEqual(before);
    const { data } = await player.call(`/api/paymentservice/v4/order/details/${order.orderId}`);
    expect(data.data.status).toBe(outcome === 'PENDING_VBV' ? 'PENDING' : 'UNPAID');
  },
);

test('orders made first and paid later do not pass the limit without KYC; one that the bank has paid says so', async () => {
  const player = signIn();
  const order = () => orderOf(player, BY_UPI_ID, '6000');
  const [first, second, left] = [await order(), await order(), await order()];
  const pay = (order: object) => player.post('/payment-sdk/end', { ...order, outcome: 'CHARGED' });
  expect(await pay(first)).toMatchObject({ payload: { status: 'CHARGED' } });
  expect(await pay(second)).toMatchObject({ payload: { status: 'JUSPAY_DECLINED' } });
  // The player has gone back, and approves it in the payment app all the same.
  await player.post('/payment-sdk/close', left);
  server.world.control.run('settleOrder', { userId: player.userId, orderId: left.orderId });
  expect(server.world.orders.paidBy(player.userId).total).toBe(6_000_00);

  const byApp = await orderOf(player);
  server.world.control.run('settleOrder', { userId: player.userId, orderId: byApp.orderId });
  for (const path of ['end', 'close']) {
    const told = await player.post(`/payment-sdk/${path}`, { ...byApp, outcome: 'NEW' });
    expect(told).toMatchObject({ payload: { status: 'CHARGED' } });
  }
});

test('what the bank leaves pending counts for the limit without KYC, and stays so for days', async () => {
  const player = signIn();
  const [first = {}, second = {}] = [
    await orderOf(player, BY_UPI_ID, '9000'),
    await orderOf(player, BY_UPI_ID, '9000'),
  ];
  const leavePending = (order: object) => player.post('/payment-sdk/end', { ...order, outcome: 'PENDING_VBV' });
  expect(await leavePending(first)).toMatchObject({ payload: { status: 'PENDING_VBV' } });
  expect(await leavePending(second)).toMatchObject({ payload: { status: 'JUSPAY_DECLINED' } });
  const told = async ({ orderId }: { orderId?: string }) =>
    (await player.call(`/api/paymentservice/v4/order/details/${orderId}`)).data.data;
  expect(await told(second)).toMatchObject({ status: 'UNPAID', failureReason: expect.stringContaining('KYC') });
  const { data } = await player.post(PAY, { amount: '1000', ...BY_UPI_ID });
  expect(data.status.errorMessage).toContain('KYC');
  server.world.control.run('moveClock', { offsetMs: 7 * 24 * 3_600_000 });
  const later = await told(first);
  server.world.control.run('moveClock', { offsetMs: 0 });
  expect(later).toMatchObject({ status: 'PENDING' });
});

test('a closed page tells what has become of the money', async () => {
  const player = signIn();
  const paid = await orderOf(player);
  await player.post('/payment-sdk/end', { ...paid, outcome: 'CHARGED' });
  expect((await player.post('/payment-sdk/close', paid)).payload.status).toBe('CHARGED');
  const left = await orderOf(player);
  expect((await player.post('/payment-sdk/close', left)).payload.status).toBe('NEW');
  expect(await player.post('/payment-sdk/open', left)).toHaveProperty('error');
  // The payment app still asks the player.
  const { data } = await player.call(`/api/paymentservice/v4/order/details/${left.orderId}`);
  expect(data.data.status).toBe('NEW');
});

test('an order that is called unpaid takes no money at a page that was left open', async () => {
  const player = signIn();
  const order = await orderOf(player);
  server.world.control.run('moveClock', { offsetMs: 31 * 60_000 });
  const { data } = await player.call(`/api/paymentservice/v4/order/details/${order.orderId}`);
  expect(data.data.status).toBe('UNPAID');
  const answer = await player.post('/payment-sdk/end', { ...order, outcome: 'CHARGED' });
  server.world.control.run('moveClock', { offsetMs: 0 });
  expect(answer).toEqual({ error: expect.any(String) });
});

test('a payment page opens with its own token alone, and takes the money although the session has ended', async () => {
  const player = signIn();
  const order = await orderOf(player);
  const { clientAuthToken } = await orderOf(signIn());
  server.world.sessions.endAllOf(player.userId);
  expect(await player.post('/payment-sdk/open', { ...order, clientAuthToken })).toHaveProperty('error');
  expect(await player.post('/payment-sdk/open', order)).toMatchObject({ rupees: 500, method: 'ab@ybl' });
  expect(await player.post('/payment-sdk/end', { ...order, outcome: 'CHARGED' })).toMatchObject({ error: false });
});

test.each<[string, object, unknown, object, string | undefined]>([
  ['a good amount', {}, '500', BY_UPI_ID, undefined],
  ['a number', {}, 25, BY_UPI_ID, undefined],
  ['too little', {}, '24', BY_UPI_ID, 'at once'],
  ['too much', { kycStatusCode: 4 }, '50001', BY_UPI_ID, 'at once'],
  ['an odd text', {}, '1e3', BY_UPI_ID, 'at once'],
  ['a fraction', {}, '49.5', BY_UPI_ID, 'at once'],
  ['no method', {}, '500', {}, 'payment method'],
  ['a wallet that is not linked', {}, '500', { paymentMode: 'PAYTM', subMethod: 'PAYTM' }, 'link'],
  ['a made-up UPI ID', {}, '500', { ...BY_UPI_ID, custVpa: 'nobody' }, 'payment method'],
  ['much without KYC', {}, '10000', BY_UPI_ID, 'KYC'],
  ['much with KYC', { kycStatusCode: 4 }, '10000', BY_UPI_ID, undefined],
  ['staff', { isInternal: true }, '500', BY_UPI_ID, 'Staff'],
  ['a blocked player', { blockedFlows: ['deposit'] }, '500', BY_UPI_ID, 'support'],
])('an order with %s', async (_name, facts, amount, method, refusal) => {
  const { userId, post } = signIn();
  server.world.control.run('setUser', { userId, ...facts });
  const { status, data } = await post(PAY, { amount, ...method });
  expect(status.success).toBe(refusal === undefined);
  if (refusal) expect(data.status.errorMessage).toContain(refusal);
});

test('nobody pays in from where it is forbidden', async () => {
  const { userId, post } = signIn();
  server.world.control.run('putUser', { userId, state: 'Assam' });
  expect((await post(PAY, { amount: 100, ...BY_UPI_ID })).data.status.errorMessage).toContain('law');
});

test('a kept card is offered again, by its last digits alone; one that is declined, or not to be kept, is not', async () => {
  const player = signIn();
  const payBy = async (end: string, isKept = true) => {
    const order = await orderOf(player, BY_CARD);
    await player.post('/payment-sdk/open', { ...order, card: { beginning: '411111', end, isKept } });
    return player.post('/payment-sdk/end', { ...order, outcome: 'CHARGED' });
  };
  expect((await payBy('0002')).payload.status).toBe('JUSPAY_DECLINED');
  expect((await payBy('3333', false)).payload.status).toBe('CHARGED');
  expect((await payBy('1111')).payload.status).toBe('CHARGED');
  const { data } = await player.call('/api/paymentservice/getAddCashOffer');
  expect(data.savedMethods.cards).toMatchObject([{ cardNumber: 'XXXX-XXXX-XXXX-1111', cardType: 'CREDIT' }]);
  const [{ cardFingerprint: paymentInstrument, cardToken }] = data.savedMethods.cards;
  expect(data.lastUsed).toEqual({ key: 'cards', paymentType: 'CARD', paymentInstrument, saved: true, lastAmt: 500 });
  expect(data).toMatchObject({ isFirstTimeUser: false, kyc: { max: 9_000 } });
  const remove = () => player.post('/api/paymentservice/v2/card/remove', { cardToken });
  expect((await remove()).data.data).toEqual({ success: true });
  expect((await remove()).data.status.errorMessage).toBeTruthy();
  const order = await orderOf(player, { ...BY_CARD, isSaved: true });
  expect(await player.post('/payment-sdk/open', { ...order, cardToken })).toHaveProperty('error');
});

test('the packs hold the asked amount, and none is offered for an amount that cannot be paid', async () => {
  const { call } = signIn();
  const packs = async (query: string) =>
    (await call(`/api/paymentservice/add-cash/offer-pack?isTaxInclusive=true&${query}`)).data.data.map(
      ({ transactionAmount }: { transactionAmount: number }) => transactionAmount,
    );
  expect(await packs('amount=120&packCount=4')).toEqual([120, 200, 500, 1_000]);
  expect(await packs('amount=50000&packCount=4')).toEqual([5_000, 10_000, 20_000, 50_000]);
  expect(await packs('amount=&packCount=1')).toEqual([100]);
  expect(await packs('amount=24&packCount=4')).toEqual([]);
});

test('every payment app of the phone is one that the app may offer; single settings can be changed', async () => {
  const { userId, call, post } = signIn();
  server.world.control.run('changeConfig', { name: 'payment_config_new', changes: { CARD: { disabled: true } } });
  const config = await call('/cacheApi/paymentservice/config/fetch');
  expect(config.CARD).toMatchObject({ disabled: true, display: true });
  await post('/payment-sdk', { payload: { action: 'initiate', customerId: String(userId) } });
  const { payload } = await post('/payment-sdk', { payload: { getAvailableApps: true } });
  const offered = config.UPI.allOptions.map(({ pkgId }: { pkgId?: string }) => pkgId);
  expect(payload.availableApps).toHaveLength(5);
  for (const { packageName } of payload.availableApps) expect(offered).toContain(packageName);
});

test('a wallet is linked by the newest code from the inbox', async () => {
  const { post } = signIn();
  const ask = async () => {
    const { data } = await post('/api/paymentservice/v2/wallet/create', {
      gateway: 'PAYTM',
      mobileNumber: '9812345678',
    });
    return { walletId: data.data.wallet_id, otp: server.world.inbox.messages[0]?.text.slice(0, 6) };
  };
  const old = await ask();
  const fresh = await ask();
  const link = (body: object) => post('/api/paymentservice/v2/wallet/link', body);
  expect((await link(old)).data.data).toBeNull();
  const linked = (await link(fresh)).data.data;
  expect(linked).toMatchObject({ linked: true, currentBalance: 200 });
  expect((await link(fresh)).data.data).toEqual(linked);
});

test.each([
  ['4111 1111 1111 1111', '07/29', { valid: true, brand: 'VISA' }],
  ['4111111111111112', '07/29', { errorCode: 1001 }],
  ['4111111111111111', '07/20', { errorCode: 1002 }],
  ['4111111111111111', '13/29', { errorCode: 1002 }],
])('the card %s, good until %s', async (number, monthAndYear, expected) => {
  const cardNumber = number.replaceAll(' ', '');
  const { data } = await signIn().post('/api/paymentservice/v2/card/validate', { cardNumber, monthAndYear });
  expect(data.data).toMatchObject(expected);
});

test.each([
  ['2026-12-31T18:29:59Z', true],
  ['2026-12-31T18:30:00Z', false],
])('a card good until 12/26 at %s, around midnight in India: %s', (now, valid) => {
  expect(checkCard('4111111111111111', '12/26', Date.parse(now)).valid).toBe(valid);
});

test('no log holds what a card, a UPI ID or a wallet can be used with', async () => {
  const player = signIn();
  await player.post('/api/paymentservice/v2/card/validate', { cardNumber: '4111111111111111', monthAndYear: '07/29' });
  const order = await orderOf(player, { ...BY_UPI_ID, subMethod: 'hidden@ybl', custVpa: 'hidden@ybl' });
  await player.post('/api/error', {
    errorDetails: { cardNumber: '4111111111111111', cvv: '123', cardToken: 'secret' },
  });
  const log = JSON.stringify(server.world.logs.requests);
  for (const secret of ['4111111111111111', 'hidden@ybl', 'secret', order.clientAuthToken])
    expect(log).not.toContain(secret);
  expect(server.world.logs.requests.at(-1)).toMatchObject({ path: '/api/error', hadSecrets: true });
});
