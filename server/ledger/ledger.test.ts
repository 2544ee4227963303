import { Ledger } from './ledger';

test('a posting that would overdraw one purse writes nothing at all', () => {
  const ledger = new Ledger({ now: () => 1 });
  const entry = { userId: 1, reason: 'entry fee', reference: 'b1' };
  expect(ledger.post({ ...entry, purse: 'deposit', paise: 10_000 })).toBe(true);
  expect(
    ledger.post({ ...entry, purse: 'deposit', paise: -6_000 }, { ...entry, purse: 'deposit', paise: -6_000 }),
  ).toBe(false);
  expect(ledger.balances(1).deposit).toBe(10_000);
  expect(ledger.history(1)).toHaveLength(1);
});
