import { INVALID_CARD_ERROR_CODE, INVALID_EXPIRY_DATE_ERROR_CODE } from '../payment/paymentConstants';
import { errorsForRefusal, findCardErrors, findUnsupportedBank } from './cardForm';
import { methodPickOf } from './methodRows';
import { formatShortfall, getDeltaAmount } from './paytmWallet';

const VALID_NUMBER = '4111 1111 1111 1111';

test.each<[cardNumber: string, expiry: string, cvv: string, wrongFields: string[]]>([
  [VALID_NUMBER, '07/29', '123', []],
  // The payment service checks the year.
  [VALID_NUMBER, '12/2', '000', []],
  [VALID_NUMBER, '00/25', '123', ['expiry']],
  [VALID_NUMBER, '13/25', '123', ['expiry']],
  [VALID_NUMBER, '12', '123', ['expiry']],
  [VALID_NUMBER, '07/29', '12', ['cvv']],
  [VALID_NUMBER, '07/29', '1234', ['cvv']],
  ['', '', '', ['cardNumber', 'expiry', 'cvv']],
])(
  'finds the wrong fields of the card "%s", valid until "%s", with the CVV "%s"',
  (cardNumber, expiry, cvv, wrongFields) => {
    const errors = Object.entries(findCardErrors({ cardNumber, expiry, cvv }, 'gst'));
    expect(errors.flatMap(([field, error]) => (error ? [field] : []))).toEqual(wrongFields);
  },
);

test('a refusal is shown under the field it is about; unsupported cards are recognised by their first digits', () => {
  expect(errorsForRefusal(INVALID_EXPIRY_DATE_ERROR_CODE, 'Too old')).toEqual({ expiry: 'Invalid Expiry Date' });
  expect(errorsForRefusal(INVALID_CARD_ERROR_CODE, 'Wrong')).toEqual({ cardNumber: 'Wrong' });
  const bins = [{ bin: '403776', bank: 'XYZ Bank' }];
  expect(findUnsupportedBank('4037 761', bins)).toBe('XYZ Bank');
  expect(findUnsupportedBank('4037 7', bins)).toBeUndefined();
  // With the GST wallet, the payment service decides whether to accept the card.
  const card = { cardNumber: '4037 7600 0000 0002', expiry: '07/29', cvv: '123' };
  expect(findCardErrors(card, 'classic', bins).cardNumber).toContain('XYZ Bank');
  expect(findCardErrors(card, 'gst', bins).cardNumber).toBeUndefined();
});

test.each<[amount: number, balance: unknown, shortfall: string]>([
  [500, 200, '300'],
  // The player can't add less than one rupee to the wallet.
  [500, 499.5, '1'],
  [500, 200.25, '299.75'],
  [500, 'none', '500'],
])('to pay ₹%d from a Paytm wallet with a balance of %j, ₹%s has to be added', (amount, balance, shortfall) => {
  expect(formatShortfall(getDeltaAmount(amount, balance))).toBe(shortfall);
});

test('a row pays with the saved instrument or its method; a UPI ID has to be typed first', () => {
  const newUpiId = { paymentMethod: 'COLLECT', paymentType: 'UPI' };
  expect(methodPickOf({ paymentMethod: 'GOOGLEPAY', paymentType: 'UPI' })).toMatchObject({
    paymentInstrument: 'GOOGLEPAY',
  });
  expect(methodPickOf(newUpiId)).toBeUndefined();
  const savedUpiId = { ...newUpiId, paymentType: 'COLLECT', paymentInstrument: 'me@ybl', isSaved: true };
  expect(methodPickOf(savedUpiId)).toEqual({
    key: 'upi',
    paymentType: 'COLLECT',
    paymentInstrument: 'me@ybl',
    saved: true,
  });
});
