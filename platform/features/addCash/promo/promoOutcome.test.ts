import { act, renderHook, waitFor } from '@testing-library/react-native';
import { http } from '@/platform/core/http/http';
import type { PromoCheck } from '../calls';
import { formatPromos } from './formatPromos';
import { hasPromoEnded, offerInForce, promoOutcome } from './promoOutcome';
import { usePromoCodes } from './usePromoCodes';

/** The types of codes: "internal" ones have their own offer, "external" ones only a message. */
const INTERNAL = 1;
const EXTERNAL = 2;
const UNKNOWN_ERROR = 'Something went wrong';
const outcomeOf = (body?: PromoCheck) =>
  promoOutcome(
    'A1',
    body
      ? { success: true, status: 200, body }
      : { success: false, error: undefined, errorCode: 0, errorMessage: 'No network' },
  );

test.each([
  ['no response', undefined, { errorMsg: UNKNOWN_ERROR }],
  ['a refusal', { isOfferAvailable: false, errorMsg: 'Over' }, { errorMsg: 'Over' }],
  ['a refusal without a reason', { isOfferAvailable: false }, { errorMsg: UNKNOWN_ERROR }],
  ['an unknown type', { isOfferAvailable: true, type: 3 }, { errorMsg: UNKNOWN_ERROR }],
  [
    'an accepted code with a message',
    { isOfferAvailable: true, type: EXTERNAL, offerMsg: 'Yes' },
    { isInternal: false, offerMsg: 'Yes' },
  ],
])('promo check: %s', (_name, body, expected) => expect(outcomeOf(body)).toEqual({ code: 'A1', ...expected }));

test('a refusal with HTTP 400 contains the reason; a web page does not', () => {
  const refused = {
    success: false,
    error: undefined,
    errorCode: 400,
    errorMessage: UNKNOWN_ERROR,
    status: 400,
  } as const;
  expect(promoOutcome('A1', { ...refused, body: { errorMsg: 'Over' } })).toMatchObject({ errorMsg: 'Over' });
  expect(promoOutcome('A1', { ...refused, body: '<html>' })).toMatchObject({ errorMsg: UNKNOWN_ERROR });
});

test.each([
  ['a refusal', 200, { isOfferAvailable: false }, true],
  ['only a reason', 400, { errorMsg: 'Over' }, true],
  ['a valid code', 200, { isOfferAvailable: true, type: EXTERNAL }, false],
  ['HTTP 429', 429, { errorMsg: 'Slow down' }, false],
  ['error code 503', 200, { status: { success: false, errors: [{ code: 503 }] }, errorMsg: 'Busy' }, false],
  ['nothing about the code', 200, { status: { success: false } }, false],
  ['a server error', 500, { errorMsg: 'Failed' }, false],
])('whether an applied code has ended if the server returns %s', (_name, status, body, expected) => {
  const refused = {
    success: false,
    error: undefined,
    errorCode: status,
    errorMessage: UNKNOWN_ERROR,
    status,
    body,
  } as const;
  expect(hasPromoEnded(status === 200 ? { success: true, status, body: body as PromoCheck } : refused)).toBe(expected);
});

test("an internal code's offer applies until the code is removed", () => {
  const usualOffer = { packOfferCashConfig: [], packOfferId: 'usual' };
  // The server may send the type as text and the id as a number.
  const response = { isOfferAvailable: true, type: String(INTERNAL), offerId: 10, addCashOfferBreakupList: null };
  const applied = outcomeOf(response as never);
  expect(offerInForce(usualOffer, applied)).toMatchObject({ packOfferId: '10', packOfferCashConfig: [] });
  expect(offerInForce(usualOffer, { code: undefined })).toBe(usualOffer);
});

test('a promo code in the list may have fields of the wrong type, but not lack its code', () => {
  expect(formatPromos([{ code: 7, details: 'Once' }, null, { offer: 'None' }] as never)).toEqual([
    { code: '7', details: ['Once'] },
  ]);
});

test('a typed code that is edited while the server checks it is not applied', async () => {
  const request = jest.spyOn(http, 'request').mockResolvedValue({ status: 200, data: [] });
  const onApplyCouponCode = jest.fn();
  const { result } = await renderHook(() => usePromoCodes({ onApplyCouponCode }));
  await waitFor(() => expect(result.current.promos.state).toBe('shown'));
  let accept = () => {};
  const accepted = { status: 200, data: { isOfferAvailable: true, type: EXTERNAL } };
  request.mockReturnValue(new Promise((resolve) => (accept = () => resolve(accepted))));
  await act(() => void result.current.apply('A1', 'USER_INPUT'));
  await act(() => result.current.onEdit());
  await act(async () => accept());
  expect(onApplyCouponCode).not.toHaveBeenCalled();
});
