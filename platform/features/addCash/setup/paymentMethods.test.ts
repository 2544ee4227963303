/*
 * Checks the path from the server's add cash configuration to the method list, the last-used
 * method, the payment request and the limits on amounts. The fixtures pass through
 * `paymentConfigOf` first, as the list and the lookups expect its completed groups. Most tests
 * then change a spread copy of the shared `config`, `player`, `card` and `wallet`, so those must
 * stay unmodified for later tests. The amounts in the tests are chosen around the minimums,
 * maximums and balance set in these fixtures, so changing one number there can alter several
 * expected results.
 */
import type { PaymentConfig, PaymentOption } from '@/platform/core/remoteConfig/configRecords';
import { firstAmount, isAmountIn } from '../AddCashScreenState';
import { kycCriteria } from '../gates';
import { cardTitle } from '../methods/methodRows';
import type { PaymentRecords } from '../payment/GetJuspayInitiate';
import { removeSensitiveContentFromLogs } from '../payment/paymentLogs';
import { resolvePayPress } from '../payment/resolvePayPress';
import type { AddCashSetup, SavedCard, SavedMethodRef, SavedWallet } from '../records';
import type { MethodPick } from '../stepProps';
import { formateAddCashConfigResponse, offerValuesFor } from './addCashSetup';
import { checkLastPaymentMethodData } from './checkLastPaymentMethodData';
import { getAvailablePaymentMethods, type MethodRow } from './getAvailablePaymentMethods';
import { paymentConfigOf } from './loadAddCash';

/**
 * Visible and enabled by default. `more` is spread last, so a test can override these values as
 * well as add fields such as `pkgId`.
 */
const option = (paymentMethod: string, more: Partial<PaymentOption> = {}): PaymentOption => ({
  paymentMethod,
  displayName: paymentMethod,
  display: true,
  disabled: false,
  msg: '',
  ...more,
});
const group = { display: true, disabled: false, title: '', color: '', msg: '' };
/** Payment apps, named after their package ids. D is not installed. */
const apps = ['A', 'B', 'C', 'D'].map((id) => option(id, { pkgId: id }));
/**
 * The cast drops the undefined that `paymentConfigOf` returns when there is no list of modes. The
 * apps set `pkgId` but not `iOSPkgId`, so the tests rely on `system` not being "ios", where
 * `appsIn` would replace `pkgId` with undefined. COLLECT stands only in `allOptions`, which is
 * where `getConfigForPaymentMethod` looks for it.
 */
const config = paymentConfigOf({
  paymentModesPosition: ['UPI', 'WALLET', 'CARD', 'NETBANKING'],
  enableModeSpecificMinAmount: true,
  paymentModeSpecificAmount: { UPI: 2, CARD: 90, WALLET: 60, NETBANKING: 150 },
  defaultAmount: 100,
  maxAmountLimitErrorMsg: 'At most %s',
  UPI: { ...group, options: apps, allOptions: [...apps, option('COLLECT', { maxAmountLimit: 5_000 })] },
  WALLET: {
    ...group,
    options: [
      option('PAYTM', { maxAmountLimit: 5_000 }),
      option('PHONEPE'),
      option('MOBIKWIK', { showUnderOtherWallets: true }),
    ],
  },
  CARD: { ...group, options: [option('CARD')] },
  NETBANKING: { ...group, options: [option('NETBANKING')], recommendedBanks: [], allBanks: [] },
}) as PaymentConfig;

/**
 * The fingerprint is what links this card to a method reference: it must equal the
 * `paymentInstrument` of the first entry in `player.savedMethods`.
 */
const card: SavedCard = {
  cardFingerprint: 'sbi-card',
  cardNumber: 'XX1111',
  cardIssuer: 'SBI',
  cardType: 'CREDIT',
  cardToken: 'card-token',
};
/**
 * The balance of 80 lies between the wallet minimum of 60 and the usual test amount of 100, so one
 * wallet serves for payments that it covers and for those that exceed it.
 */
const wallet: SavedWallet = { id: '1', wallet: 'PAYTM', linked: true, token: 'wallet-token', currentBalance: 80 };
/**
 * Two of the five references must vanish from the list: "removed-card" has no entry in
 * `savedCards`, and app D is configured but not installed.
 */
const player = {
  installedUPIPackages: ['A', 'B', 'C'],
  savedMethods: [
    { key: 'cards', paymentType: 'CARD', paymentInstrument: 'sbi-card' },
    { key: 'cards', paymentType: 'CARD', paymentInstrument: 'removed-card' },
    { key: 'wallets', paymentType: 'PAYTM', paymentInstrument: 'PAYTM' },
    { key: 'upi', paymentType: 'UPI', paymentInstrument: 'D' },
    { key: 'upi', paymentType: 'COLLECT', paymentInstrument: 'me@upi' },
  ],
  savedCards: [card],
  savedWallets: [wallet],
};

test('the list omits unavailable methods, explains amounts that are too small, and repeats saved cards under cards', () => {
  const maxUPIApps = 2;
  const sections = getAvailablePaymentMethods(config, player, 100, maxUPIApps);
  // A saved card's row also carries the `paymentMethod` CARD from its configured option, so the
  // fingerprint comes first to tell it from the row that adds a new card.
  const names = (rows: MethodRow[] = []) => rows.map((row) => row.cardFingerprint ?? row.paymentMethod);
  // The order matters too: SAVED is inserted first, then the modes as `paymentModesPosition` lists
  // them.
  expect(Object.keys(sections)).toEqual(['SAVED', 'UPI', 'WALLET', 'CARD', 'NETBANKING']);
  expect(names(sections.SAVED?.options)).toEqual(['sbi-card', 'PAYTM', 'COLLECT']);
  // D is filtered out before the list is cut to two, which leaves A, B, C and COLLECT, and then A
  // and B.
  expect(names(sections.UPI?.options)).toEqual(['A', 'B']);
  // MOBIKWIK is marked `showUnderOtherWallets`, so it moves into the `otherWallets` of one extra
  // row at the end.
  expect(names(sections.WALLET?.options)).toEqual(['PAYTM', 'PHONEPE', 'OTHER_WALLET']);
  expect(names(sections.CARD?.options)).toEqual(['sbi-card', 'CARD']);
  // A mode whose minimum is too high, here 150 for an amount of 100, keeps its section but loses
  // its options, so that the message has a place to appear.
  expect(sections.NETBANKING).toMatchObject({
    options: [],
    msg: 'Min add cash for NETBANKING is ₹150 as per RBI guidelines',
  });
  // Unlinking removes the wallet's row altogether, whereas an amount that is too low keeps the row
  // and disables it: 80 is below the card minimum of 90. COLLECT stays enabled because `savedRows`
  // looks up its minimum under its own name, for which none is configured. `toMatchObject` also
  // compares the length of arrays, so a leftover wallet row would fail.
  const unlinkedWallet = { ...player, savedWallets: [{ ...wallet, linked: false }] };
  const savedFor80 = getAvailablePaymentMethods(config, unlinkedWallet, 80).SAVED?.options;
  expect(savedFor80).toMatchObject([{ cardFingerprint: 'sbi-card', disabled: true }, { paymentMethod: 'COLLECT' }]);
});

test('a method that the server hides and disables is neither listed nor suggested, even if it was used last', () => {
  // Both flags are needed, as the two paths read different ones: the list goes by `display`, while
  // the lookup of the last method goes by `disabled`.
  const allOptions = [option('A', { pkgId: 'A' }), option('COLLECT', { display: false, disabled: true })];
  const paymentConfig = { ...config, UPI: { ...config.UPI, allOptions } };
  const listed = Object.values(getAvailablePaymentMethods(paymentConfig, player, 100)).flatMap((list) => list?.options);
  expect(listed.map((row) => row?.paymentMethod)).not.toContain('COLLECT');
  const lastUsed = { key: 'upi', paymentType: 'COLLECT', paymentInstrument: 'me@upi', saved: true };
  // The unchanged configuration comes first as a control. It shows that the method is otherwise
  // usable, even with no apps installed, so the undefined below is due to the flags.
  expect(formateAddCashConfigResponse({ lastUsed }, config, []).lastPaymentData).toBeDefined();
  expect(formateAddCashConfigResponse({ lastUsed }, paymentConfig, []).lastPaymentData).toBeUndefined();
});

test('invalid entries in lists from the server are left out, and the screen still works', () => {
  const invalidEntries = [null, 7] as unknown as PaymentOption[];
  // This option has no `pkgId`, so it is listed without a check of the installed apps.
  const UPI = { ...group, options: [], allOptions: [...invalidEntries, option('A')] };
  const paymentModesPosition = ['EMI', 'UPI', null] as PaymentConfig['paymentModesPosition'];
  // A payment mode that the app does not support.
  const EMI = { ...group, options: [option('EMI')] };
  const malformed = { EMI, UPI, paymentModesPosition, unsupportedCardBins: invalidEntries as never };
  // The EMI group is still in the result, because `paymentConfigOf` spreads what it received. What
  // keeps it off the screen is its removal from `paymentModesPosition`.
  const paymentConfig = paymentConfigOf({ ...config, ...malformed }) as PaymentConfig;
  expect(paymentConfig.unsupportedCardBins).toEqual([]);
  expect(paymentConfig.UPI.allOptions).toEqual([option('A')]);
  // SAVED remains because the card and the linked wallet are still configured, although their
  // modes are no longer in the list. COLLECT drops out, as `allOptions` lacks it now.
  expect(Object.keys(getAvailablePaymentMethods(paymentConfig, player, 100))).toEqual(['SAVED', 'UPI']);
  // Older configurations have only one list of apps.
  expect(paymentConfigOf({ ...config, UPI: { ...group, options: apps } })?.UPI.allOptions).toEqual(apps);
  const offer = { addCashOfferBreakupList: invalidEntries as never };
  const received = { offer, paymentMethods: invalidEntries as never, savedMethods: { cards: [null as never, card] } };
  expect(formateAddCashConfigResponse(received, paymentConfig, [])).toMatchObject({
    packOfferCashConfig: [],
    paymentMethods: [],
    savedCards: [card],
  });
});

test('a payment group is enabled unless it says otherwise, and hidden unless it asks to be displayed', () => {
  const { disabled: _disabled, ...groupWithoutState } = group;
  const received = {
    paymentModesPosition: ['UPI', 'CARD', 'NETBANKING'],
    UPI: { ...groupWithoutState, options: apps },
    CARD: { title: '' },
  };
  // CARD has a group but no `display`, and NETBANKING has no group, so both take `display: false`
  // from `HIDDEN_GROUP`. UPI counts as enabled simply because its group was sent.
  const sections = getAvailablePaymentMethods(paymentConfigOf(received as never) as PaymentConfig, player, 100);
  // There is no SAVED section either: the card and the wallet have no configured option here,
  // COLLECT is not among the apps, and D is not installed.
  expect(Object.keys(sections)).toEqual(['UPI']);
  expect(sections.UPI?.options).toHaveLength(3);
});

test('an offer and saved cards work with numbers as strings, strings as numbers and missing fields', () => {
  // The first range has no limits, so it runs from 0 to infinity and contains 500; the range from
  // 1 to 9 does not. Ten percent of 500 is 50, which is below the maximum of 60.
  const ranges = [null, { icprcnt: '10', maxic: '60', ticketAmount: '50' }, { minAddCash: 1, maxAddCash: 9 }];
  // The fingerprint 7 and the instrument 7 of `lastUsed` both become "7", so they still match.
  // With an empty issuer and no brand, the display name falls back to the last six characters of
  // the card number, "XX1111".
  const malformedCard = { ...card, cardFingerprint: 7, cardIssuer: null, cardType: undefined };
  const lastUsed = { key: 'cards', paymentType: 'CARD', paymentInstrument: 7, saved: 1, lastAmt: '500' };
  const sent = {
    offer: { offerId: 3, addCashOfferBreakupList: ranges },
    savedMethods: { cards: [malformedCard] },
    lastUsed,
  };
  const setup = formateAddCashConfigResponse({ ...sent, paymentMethods: [lastUsed] } as never, config, []);
  expect(offerValuesFor(500, setup.packOfferCashConfig)).toMatchObject({ instaCash: 50, bonus: 0, ticketAmount: 50 });
  expect(setup).toMatchObject({ packOfferId: '3', lastPaymentData: { displayConfig: { displayName: 'XX1111' } } });
  // Spreading `setup` last replaces the player's `savedCards` with the converted ones.
  // `savedWallets` stays as it was, because `setup` names its list `wallets`.
  const saved = getAvailablePaymentMethods(
    config,
    { ...player, savedMethods: setup.paymentMethods, ...setup },
    100,
  ).SAVED;
  expect(saved?.options.map(cardTitle)).toEqual(['Card']);
});

const typedCard = { data: { brand: 'VISA', card_type: 'DEBIT' }, cardNumber: '4111 1111 1111 1111', expiry: '07/29' };
const newCard = { ...typedCard, cvv: '123', isSaveCardCheckboxSelected: true, tokenizeSupport: true };

/** A message, "methods" if the list of methods opens, or parts of the order and of the request to the payment SDK. */
type Expected = string | [order: object, sdkRequest: object];

// The card rows at 80 and 90 show that a minimum is inclusive. App D opens the list because the
// lookup finds no usable method. COLLECT and PAYTM share a maximum of 5,000, but at 6,000 only
// COLLECT is refused.
test.each<[pick: Omit<MethodPick, 'key'>, amount: number, expected: Expected]>([
  [{ paymentType: 'CARD', paymentInstrument: 'sbi-card' }, 100, 'Enter CVV to continue'],
  [{ paymentType: 'CARD', paymentInstrument: 'sbi-card', currentCvv: '12a' }, 100, 'Enter correct CVV'],
  [{ paymentType: 'CARD', paymentInstrument: 'sbi-card', currentCvv: '123' }, 80, 'Add min. ₹90 to enable SBI'],
  [
    { paymentType: 'CARD', paymentInstrument: 'sbi-card', currentCvv: '123' },
    90,
    [
      { paymentMode: 'CREDIT', paymentInstrument: 'SAVEDCARD_SBI_CREDIT', isSaved: true },
      { cardToken: 'card-token', cardSecurityCode: '123' },
    ],
  ],
  // `currentCvv` is for saved cards. A new card is paid with its own CVV.
  [
    { paymentType: 'CARD', paymentInstrument: '', expActualData: newCard, currentCvv: '999' },
    100,
    [
      { paymentInstrument: 'DEBIT_VISA', toSave: true, tokenizeSupport: true },
      {
        cardNumber: '4111111111111111',
        cardExpMonth: '07',
        cardExpYear: '29',
        cardSecurityCode: '123',
        tokenize: null,
      },
    ],
  ],
  // The wallet holds ₹80. The order of a higher amount is marked as INDIRECT.
  [{ paymentType: 'PAYTM', paymentInstrument: 'PAYTM' }, 80, [{ paymentInstrument: 'DIRECT' }, {}]],
  [
    { paymentType: 'PAYTM', paymentInstrument: 'PAYTM' },
    100,
    [{ paymentInstrument: 'INDIRECT' }, { directWalletToken: 'wallet-token' }],
  ],
  [{ paymentType: 'WALLET', paymentInstrument: 'PHONEPE' }, 100, [{ subMethod: 'PHONEPE' }, { action: 'walletTxn' }]],
  [{ paymentType: 'UPI', paymentInstrument: 'A' }, 100, [{ paymentInstrument: 'A' }, { payWithApp: 'A' }]],
  [{ paymentType: 'UPI', paymentInstrument: 'D' }, 100, 'methods'],
  [
    { paymentType: 'COLLECT', paymentInstrument: 'Me.Too@upi' },
    100,
    [{ paymentInstrument: '@upi', custVpa: 'me.too@upi' }, { upiSdkPresent: false }],
  ],
  [{ paymentType: 'COLLECT', paymentInstrument: 'me@upi' }, 6_000, 'At most 5000'],
  // Paytm's maximum is only shown in the list of methods, and doesn't prevent the payment.
  [
    { paymentType: 'PAYTM', paymentInstrument: 'PAYTM' },
    6_000,
    [{ paymentMode: 'PAYTM' }, { directWalletToken: 'wallet-token' }],
  ],
])('paying with %j and an amount of %d', (picked, amount, expected) => {
  // The defaults come first so that a row could override them. `saved: true` matters: without it,
  // the lookup ignores saved cards and rejects the linked wallet.
  const pick = { key: '', saved: true, ...picked };
  // Undefined unless the row has a typed card. The lookup prefers `newCard` to the saved cards, so
  // a value here for the other rows would hide the saved card.
  const typedIn = pick.expActualData && { cardNumber: '1111', cardIssuer: 'SBI' };
  const known = { cards: [card], wallets: [wallet], paymentConfig: config, installedUPIPackages: ['A'] };
  const method = checkLastPaymentMethodData(pick, { ...known, newCard: typedIn });
  const context = { method, pick, amount, paymentConfig: config, savedWallets: [wallet], isUPIRegistered: false };
  const result = resolvePayPress(context);
  if (typeof expected === 'string') {
    expect('message' in result ? result.message : result.next).toBe(expected);
    return;
  }
  const initiatePayment = jest.fn<void, PaymentRecords>();
  // Any other outcome leaves the mock uncalled, so the expectation below then fails.
  if (result.next === 'pay') result.start(initiatePayment);
  // The arguments are the order, one that is not compared, and the request to the SDK. An empty
  // object in the table accepts any request.
  expect(initiatePayment).toHaveBeenCalledWith(
    expect.objectContaining(expected[0]),
    expect.anything(),
    expect.objectContaining(expected[1]),
  );
});

test('a saved card or last method without its essential fields is ignored, and add cash still opens', () => {
  const savedMethods = { cards: [{ cardFingerprint: 'f' } as SavedCard, card], wallets: { list: [null as never] } };
  // Without an instrument, `methodsIn` drops the reference before the lookup. COLLECT is a telling
  // case, as its lookup doesn't check the instrument and would return a method with an empty UPI
  // ID.
  const lastUsed = { key: '', paymentType: 'COLLECT' } as SavedMethodRef;
  const known = formateAddCashConfigResponse({ savedMethods, lastUsed }, config, []);
  expect(known).toMatchObject({ savedCards: [card], wallets: [], lastPaymentData: undefined });
});

test('logs never contain a card, a UPI ID or a key', () => {
  const secrets = { cardNumber: 'SECRET', cardSecurityCode: 'SECRET', cardToken: 'SECRET', cardExpMonth: 'SECRET' };
  const more = { cardExpYear: 'SECRET', custVpa: 'SECRET', directWalletToken: 'SECRET', clientAuthToken: 'SECRET' };
  const payload = { action: 'cardTxn', paymentMethod: 'VISA', ...secrets, ...more };
  const logged = removeSensitiveContentFromLogs(payload);
  // Searching the serialized text also finds a value that was moved to another field or nested
  // deeper.
  expect(JSON.stringify(logged)).not.toContain('SECRET');
  expect(logged).toMatchObject({ paymentMethod: 'VISA', cardToken: 'XX-XX-XX-XX-XX-XX' });
  // The caller's object must keep its real values, so the masking has to work on a copy.
  expect(payload.cardNumber).toBe('SECRET');
});

/**
 * The last deposit of 10 is below the minimum of 25, so a returning player sees 25 and not 10.
 */
const setup = { isFirstTimeUser: false, lastSuccessfullAddCash: 10, minAddCashDelta: 25 } as AddCashSetup;
// `amount` is the amount requested by a link, `delta_amount` what the player lacks for a game. The minimum is 25, and
// the first deposit is prefilled with the default of 100.
test.each([
  [{}, { ...setup, isFirstTimeUser: true }, '100'],
  [{}, setup, '25'],
  [{ amount: '300' }, setup, '300'],
  [{ amount: '1e5' }, setup, '25'],
  [{ amount: '49.5' }, setup, '25'],
  [{ delta_amount: 13.2 }, setup, '25'],
  [{ delta_amount: 39.1, amount: '300' }, setup, '40'],
])('opened with %j and the configuration %j, the field is prefilled with %s', (entry, loadedSetup, amount) => {
  expect(firstAmount(entry, loadedSetup, config)).toBe(amount);
});

test('only whole rupees within the limits can be added', () => {
  // Both limits are inclusive. "120." and "120.50" lie within them but are rejected for their
  // form.
  expect(['', '24', '25', '120.', '120.50', '500', '501'].filter((amount) => isAmountIn(amount, 25, 500))).toEqual([
    '25',
    '500',
  ]);
});

/** KYC is needed for amounts from `perTxnLimit` or `max`. `max` is what is left of the lifetime limit `total`. */
const kyc = { kycRequired: true, perTxnLimit: 10_000, total: 10_000, max: 8_000 };
/**
 * With 60,000 left of the lifetime limit, amounts around 10,000 can reach only `perTxnLimit`.
 */
const highTotal = { ...kyc, total: 60_000, max: 60_000 };
// At 9,000 the amount passes the 8,000 that is left but not the limit of 10,000 per deposit, so
// the lifetime reason applies. Its suffix is `total`, not `max`. Without `perTxnLimit`, 50,000
// needs no KYC while 60,000 is left. A blocked player gets a reason even at 25 and with no `kyc`
// record.
test.each([
  [{ kyc }, 7_999, undefined],
  [{ kyc }, 9_000, 'ADD_CASH_LIFETIME_THRESHOLD_10000'],
  [{ kyc: highTotal }, 9_000, undefined],
  [{ kyc: highTotal }, 10_000, 'ADD_CASH_ONETIME_THRESHOLD_10000'],
  [{ kyc: { ...kyc, kycRequired: false } }, 50_000, undefined],
  // A missing `max` means that nothing is left.
  [{ kyc: { kycRequired: true, total: 10_000 } }, 25, 'ADD_CASH_LIFETIME_THRESHOLD_10000'],
  [{ kyc: { ...highTotal, perTxnLimit: undefined } }, 50_000, undefined],
  [{ isAddCashBlocked: true, showAddCashKyc: true }, 25, 'FRAUD_ADD_CASH'],
])('the reason for KYC with %j when adding %d', (limits, amount, criteria) => {
  expect(kycCriteria(limits, amount)).toBe(criteria);
});

// Null and undefined must stay distinct through `withValidBalance`: the lookup rejects a wallet
// for null alone, so turning null into undefined would offer an unusable wallet.
test.each([
  ['null cannot be used to pay', null, undefined],
  ['missing can be used to pay', undefined, { data: { currentBalance: undefined } }],
  ['a string can be used to pay, and the balance becomes a number', '80.5', { data: { currentBalance: 80.5 } }],
])('a wallet whose balance is %s', (_rule, currentBalance, expected) => {
  const savedMethods = { wallets: { list: [{ ...wallet, currentBalance: currentBalance as never }] } };
  // PAYTM is usable only if the reference is saved and the wallet is linked. Both hold here, which
  // leaves the balance to decide.
  const lastUsed = { key: 'wallets', paymentType: 'PAYTM', paymentInstrument: 'PAYTM', saved: true };
  const { lastPaymentData } = formateAddCashConfigResponse({ savedMethods, lastUsed }, config, []);
  if (expected) expect(lastPaymentData).toMatchObject(expected);
  else expect(lastPaymentData).toBeUndefined();
});
