/*
 * Checks the ledger's all-or-nothing writes and the entry fees built on them: quoting, charging
 * and refunding. The tests fill a real `Ledger`, act on it and then read `balances` or `history`,
 * so they judge the stored money and not only return values; the quote table needs no ledger.
 * Amounts are in paise, and a ledger built without a wallet function treats its users as having
 * the GST wallet.
 */
import { chargeEntryFee, type EntryQuote, type EntryTerms, quoteEntry, refundEntryFees } from './entryFee';
import { type Balances, type BalanceType, Ledger } from './ledger';

const ZERO_BALANCES: Balances = { deposit: 0, game: 0, winnings: 0, bonus: 0, instantCash: 0, discountCredit: 0 };
const clock = { now: () => 1 };

function ledgerWith(balances: Partial<Balances>, userId = 1) {
  const ledger = new Ledger(clock);
  // Each balance is posted on its own, so the history starts with one entry per balance given.
  for (const [balanceType, paise] of Object.entries(balances)) {
    ledger.post({ userId, balanceType: balanceType as BalanceType, paise, reason: 'start', reference: 'start' });
  }
  return ledger;
}

test('a posting that would overdraw one balance writes nothing at all', () => {
  const ledger = ledgerWith({ deposit: 10_000 });
  const entry = { userId: 1, reason: 'entry fee', reference: 'b1', balanceType: 'deposit' as const };
  // Either amount alone would leave 4,000. Only their running sum, 10,000 - 6,000 - 6,000 =
  // -2,000, shows the overdraft, so the check must add up entries for the same balance.
  expect(ledger.post({ ...entry, paise: -6_000 }, { ...entry, paise: -6_000 })).toBe(false);
  expect(ledger.balances(1).deposit).toBe(10_000);
  expect(ledger.history(1)).toHaveLength(1);
});

// NaN needs the whole-number check, because `NaN < 0` is false and the overdraft check would let
// it through. The string stands for input that got past the type checker.
test.each([Number.NaN, 0.5, Number.POSITIVE_INFINITY, '5' as never])('an amount of %p is refused', (paise) => {
  const ledger = ledgerWith({ deposit: 100 });
  expect(ledger.post({ userId: 1, balanceType: 'deposit', paise, reason: '', reference: '' })).toBe(false);
  expect(ledger.balances(1).deposit).toBe(100);
});

/** The quote for a fee that the balances cover. */
const paidFrom = (parts: Partial<Balances>): EntryQuote => ({ parts, short: 0, addCashRequired: 0 });

// Each row holds a name, the balances, the terms and the expected quote. The tax is rounded up, so
// that the deposit suffices: in the last row 1,016 are short, and 1,016 * 1.28 = 1300.48 becomes
// 1,301.
test.each<[string, Partial<Balances>, EntryTerms, EntryQuote]>([
  ['nothing for a free game', {}, { fee: 0 }, paidFrom({})],
  [
    'paid from deposits, then from moved winnings, then from winnings',
    { deposit: 3, game: 3, winnings: 9 },
    { fee: 10 },
    paidFrom({ deposit: 3, game: 3, winnings: 4 }),
  ],
  [
    'paid from the bonus up to the allowed amount',
    { bonus: 100, deposit: 100 },
    { fee: 50, bonusAllowed: 5 },
    paidFrom({ bonus: 5, deposit: 45 }),
  ],
  // To get 50, a player must deposit 64, because of the 28% GST.
  [
    'not paid from the bonus unless allowed',
    { bonus: 100 },
    { fee: 50 },
    { parts: {}, short: 50, addCashRequired: 64 },
  ],
  [
    'paid from credits up to their balance',
    { discountCredit: 2, deposit: 100 },
    { fee: 50, creditsAllowed: 5 },
    paidFrom({ discountCredit: 2, deposit: 48 }),
  ],
  // Credits may pay 3 more, so 45 must be left after the GST.
  [
    'partly paid from the credits that the needed deposit will add',
    { discountCredit: 2 },
    { fee: 50, creditsAllowed: 5 },
    { parts: { discountCredit: 2 }, short: 48, addCashRequired: 58 },
  ],
  [
    'not paid from instant cash unless allowed',
    { instantCash: 50 },
    { fee: 50 },
    { parts: {}, short: 50, addCashRequired: 64 },
  ],
  [
    'paid from instant cash if allowed',
    { instantCash: 50 },
    { fee: 50, extraCash: true },
    paidFrom({ instantCash: 50 }),
  ],
  [
    'paid from instant cash after deposits and moved winnings, but before winnings',
    { deposit: 3, game: 3, instantCash: 9, winnings: 9 },
    { fee: 10, extraCash: true },
    paidFrom({ deposit: 3, game: 3, instantCash: 4 }),
  ],
  [
    'needs a deposit that includes the tax',
    { deposit: 984 },
    { fee: 2_000 },
    { parts: { deposit: 984 }, short: 1_016, addCashRequired: 1_301 },
  ],
])('an entry fee: %s', (_name, balances, terms, quote) => {
  // A balance that pays nothing must be left out of `parts`, since `toEqual` tells a 0 from a
  // missing key.
  expect(quoteEntry({ ...ZERO_BALANCES, ...balances }, terms)).toEqual(quote);
});

test('a refund returns what is still owed to each balance, and only once', () => {
  const ledger = ledgerWith({ discountCredit: 5, deposit: 20, winnings: 50 });
  // `balances` returns a copy, so later postings don't change this value.
  const before = ledger.balances(1);
  const join = () => chargeEntryFee(ledger, [1], { fee: 40, creditsAllowed: 5 }, 't1', 'tournament');
  const leave = () => refundEntryFees(ledger, [1], 't1', 'tournament');
  // The second round reuses the reference `t1`: an earlier refund must not block the refund of a
  // new charge.
  for (let time = 0; time < 2; time++) {
    expect(join()).toEqual([]);
    // The fee of 40 takes 5 credits, 20 from deposits and 15 from winnings, which leaves 35.
    expect(ledger.balances(1)).toMatchObject({ discountCredit: 0, deposit: 0, winnings: 35 });
    leave();
    leave();
    expect(ledger.balances(1)).toEqual(before);
  }
});

test('a switch to the other wallet neither hides nor duplicates rewards, nor a fee refunded afterwards', () => {
  let hasGstWallet = true;
  const ledger = new Ledger(clock, () => hasGstWallet);
  const creditsAndBonus = () => [ledger.balances(1).discountCredit, ledger.balances(1).bonus];
  const switchTo = (wallet: 'GST wallet' | 'classic wallet') => {
    // The flag must change first, because `moveRewards` asks the ledger which wallet the user has
    // now.
    hasGstWallet = wallet === 'GST wallet';
    ledger.moveRewards(1);
    return creditsAndBonus();
  };
  // Code that gives a reward doesn't need to know which wallet the user has.
  ledger.post({ userId: 1, balanceType: 'bonus', paise: 30, reason: 'gift', reference: 'gift' });
  expect(creditsAndBonus()).toEqual([30, 0]);
  chargeEntryFee(ledger, [1], { fee: 10, creditsAllowed: 10 }, 'b1');
  expect(switchTo('classic wallet')).toEqual([0, 20]);
  // The 10 were paid from credits but must come back as bonus, and just once: 20 + 10, and 5 from
  // the next gift, make 35.
  for (let time = 0; time < 2; time++) refundEntryFees(ledger, [1], 'b1');
  ledger.post({ userId: 1, balanceType: 'discountCredit', paise: 5, reason: 'gift', reference: 'gift' });
  expect(creditsAndBonus()).toEqual([0, 35]);
  // Repeating a switch moves nothing, because the other balance is already empty.
  expect(switchTo('classic wallet')).toEqual([0, 35]);
  expect(switchTo('GST wallet')).toEqual([35, 0]);
});

test('if one player cannot pay, nobody is charged and that player is reported', () => {
  const ledger = ledgerWith({ deposit: 100 });
  // Player 2 has no entries, which counts as zero balances. Player 1 could pay and comes first,
  // yet must keep the full 100.
  expect(chargeEntryFee(ledger, [1, 2], { fee: 60 }, 'b1')).toEqual([2]);
  expect(ledger.balances(1).deposit).toBe(100);
});
