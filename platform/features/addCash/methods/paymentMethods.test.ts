import { cardErrors, refusalErrors, unsupportedBank } from './cardForm';
import { pickOf } from './methodRows';
import { getDeltaAmount, shortAmount } from './paytmWallet';

const NUMBER = '4111 1111 1111 1111';

test.each<[cardNumber: string, expiry: string, cvv: string, wrong: string[]]>([
  [NUMBER, '07/29', '123', []],
  // The year is left to the payment service.
  [NUMBER, '12/2', '000', []],
  [NUMBER, '00/25', '123', ['expiry']],
  [NUMBER, '13/25', '123', ['expiry']],
  [NUMBER, '12', '123', ['expiry']],
  [NUMBER, '07/29', '12', ['cvv']],
  [NUMBER, '07/29', '1234', ['cvv']],
  ['', '', '', ['cardNumber', 'expiry', 'cvv']],
])('the card "%s", good until "%s", with the CVV "%s"', (cardNumber, expiry, cvv, wrong) => {
  const errors = Object.entries(cardErrors({ cardNumber, expiry, cvv }, 'gst'));
  expect(errors.flatMap(([field, error]) => (error ? [field] : []))).toEqual(wrong);
});

test('a refusal stands under the field that it is about; cards that are not taken are known by their first digits', () => {
  expect(refusalErrors(1002, 'Too old')).toEqual({ expiry: 'Invalid Expiry Date' });
  expect(refusalErrors(1001, 'Wrong')).toEqual({ cardNumber: 'Wrong' });
  const bins = [{ bin: '403776', bank: 'XYZ Bank' }];
  expect(unsupportedBank('4037 761', bins)).toBe('XYZ Bank');
  expect(unsupportedBank('4037 7', bins)).toBeUndefined();
  // Only the classic add cash holds it back at a press on the pay button.
  const card = { cardNumber: '4037 7600 0000 0002', expiry: '07/29', cvv: '123' };
  expect(cardErrors(card, 'classic', bins).cardNumber).toContain('XYZ Bank');
  expect(cardErrors(card, 'gst', bins).cardNumber).toBeUndefined();
});

test.each<[amount: number, balance: unknown, missing: string]>([
  [500, 200, '300'],
  [500, 499.5, '1'],
  [500, 200.25, '299.75'],
  [500, 'none', '500'],
])('for ₹%d from a wallet with %j, ₹%s is missing', (amount, balance, missing) => {
  expect(shortAmount(getDeltaAmount(amount, balance))).toBe(missing);
});

test('a row pays with what was saved, else with its method; a UPI ID has to be typed first', () => {
  const upiId = { paymentMethod: 'COLLECT', paymentType: 'UPI' };
  expect(pickOf({ paymentMethod: 'GOOGLEPAY', paymentType: 'UPI' })).toMatchObject({ paymentInstrument: 'GOOGLEPAY' });
  expect(pickOf(upiId)).toBeUndefined();
  const saved = { ...upiId, paymentType: 'COLLECT', paymentInstrument: 'me@ybl', isSaved: true };
  expect(pickOf(saved)).toEqual({ key: 'upi', paymentType: 'COLLECT', paymentInstrument: 'me@ybl', saved: true });
});
