import { cardErrors, refusalErrors, unsupportedBank } from './cardForm';
import { pickOf } from './methodRows';
import { getDeltaAmount, shortAmount } from './paytmWallet';

const NUMBER = '4111 1111 1111 1111';

test.each<[cardNumber: string, expiry: string, cvv: string, wrong: string[]]>([
  [NUMBER, '07/29', '123', []],
  // The payment service checks the year.
  [NUMBER, '12/2', '000', []],
  [NUMBER, '00/25', '123', ['expiry']],
  [NUMBER, '13/25', '123', ['expiry']],
  [NUMBER, '12', '123', ['expiry']],
  [NUMBER, '07/29', '12', ['cvv']],
  [NUMBER, '07/29', '1234', ['cvv']],
  ['', '', '', ['cardNumber', 'expiry', 'cvv']],
])('finds the wrong fields of the card "%s", valid until "%s", with the CVV "%s"', (cardNumber, expiry, cvv, wrong) => {
  const errors = Object.entries(cardErrors({ cardNumber, expiry, cvv }, 'gst'));
  expect(errors.flatMap(([field, error]) => (error ? [field] : []))).toEqual(wrong);
});

test('a refusal is shown under the field it is about; unsupported cards are recognised by their first digits', () => {
  expect(refusalErrors(1002, 'Too old')).toEqual({ expiry: 'Invalid Expiry Date' });
  expect(refusalErrors(1001, 'Wrong')).toEqual({ cardNumber: 'Wrong' });
  const bins = [{ bin: '403776', bank: 'XYZ Bank' }];
  expect(unsupportedBank('4037 761', bins)).toBe('XYZ Bank');
  expect(unsupportedBank('4037 7', bins)).toBeUndefined();
  // Only the classic add cash rejects the card when the pay button is pressed.
  const card = { cardNumber: '4037 7600 0000 0002', expiry: '07/29', cvv: '123' };
  expect(cardErrors(card, 'classic', bins).cardNumber).toContain('XYZ Bank');
  expect(cardErrors(card, 'gst', bins).cardNumber).toBeUndefined();
});

test.each<[amount: number, balance: unknown, missing: string]>([
  [500, 200, '300'],
  [500, 499.5, '1'],
  [500, 200.25, '299.75'],
  [500, 'none', '500'],
])('to pay ₹%d from a wallet with %j, ₹%s is missing', (amount, balance, shortfall) => {
  expect(shortAmount(getDeltaAmount(amount, balance))).toBe(shortfall);
});

test('a row pays with the saved instrument or its method; a UPI ID has to be typed first', () => {
  const upiId = { paymentMethod: 'COLLECT', paymentType: 'UPI' };
  expect(pickOf({ paymentMethod: 'GOOGLEPAY', paymentType: 'UPI' })).toMatchObject({ paymentInstrument: 'GOOGLEPAY' });
  expect(pickOf(upiId)).toBeUndefined();
  const saved = { ...upiId, paymentType: 'COLLECT', paymentInstrument: 'me@ybl', isSaved: true };
  expect(pickOf(saved)).toEqual({ key: 'upi', paymentType: 'COLLECT', paymentInstrument: 'me@ybl', saved: true });
});
