import { controlOf } from './control';
import { holdBack } from './pageHelpers';
import { signIn } from './signIn';
import { expect, type Page, test } from './test';

// Players who change their mind after "Pay", while the connection is slow.

// Deposits require the player's location.
test.use({ permissions: ['geolocation'], geolocation: { latitude: 12.97, longitude: 77.59 } });

const CREATE_ORDER = '**/payment/user/pay';
const VALIDATE_CARD = '**/v2/card/validate';
const CONFIGURATION = '**/getAddCashOffer';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const radio = (page: Page, name: string) => page.getByRole('radio', { name }).first();
const amountField = (page: Page) => page.getByLabel('Enter amount');

async function payByUpiId(page: Page) {
  await button(page, 'Change').click();
  // The first one is the saved UPI ID.
  await page.getByRole('radio', { name: 'UPI ID' }).last().click();
  await button(page, 'via UPI ID').click();
  await page.getByLabel('UPI ID').fill('stranger@okbank');
  await button(page, 'Continue').click();
}
async function typeCard(page: Page) {
  await button(page, 'Change').click();
  await button(page, 'Add New Credit').click();
  await page.getByLabel('Card number').pressSequentially('4111111111111111');
  await page.getByLabel('Valid up to').pressSequentially('0799');
  await page.getByLabel('CVV').fill('123');
}
async function applyCode(page: Page) {
  await button(page, 'Check/ Apply Coupon').click();
  await button(page, 'APPLY EXTRA10').click();
  await expect(button(page, 'Remove coupon EXTRA10')).toBeVisible();
}

interface Case {
  isClassic?: boolean;
  amount?: number;
  /** The method of the last deposit, which "Pay" uses again. */
  lastMethod?: 'card';
  /** The slow request. By default, the one that creates the order. */
  slow?: string;
  prepare?: (page: Page) => Promise<void>;
  /** By default, the amount step's pay button. */
  pay?: (page: Page) => Promise<void>;
  change: (page: Page) => Promise<void>;
  comeBack?: (page: Page) => Promise<unknown>;
  payAgain: string;
  /** The answer to a question that follows. */
  answer?: string;
  order: Record<string, unknown>;
}

const CASES: Record<string, Case> = {
  'the amount': {
    change: (page) => amountField(page).fill('50'),
    payAgain: 'Pay ₹50',
    order: { amount: '50' },
  },
  'the pack': {
    change: (page) => radio(page, 'Add ₹1000').click(),
    payAgain: 'Pay ₹1000',
    order: { amount: '1000' },
  },
  'the UPI ID': {
    pay: payByUpiId,
    change: (page) => page.getByLabel('UPI ID').fill('friend@okbank'),
    payAgain: 'Continue',
    order: { custVpa: 'friend@okbank', toSave: true },
  },
  'whether to save the UPI ID': {
    pay: payByUpiId,
    change: (page) => page.getByRole('checkbox').click(),
    payAgain: 'Continue',
    order: { custVpa: 'stranger@okbank', toSave: false },
  },
  'the card, while it is checked': {
    slow: VALIDATE_CARD,
    prepare: typeCard,
    change: (page) => page.getByLabel('Card number').fill('5555555555554444'),
    payAgain: 'Pay ₹500',
    answer: 'Secure & Pay',
    order: { paymentInstrument: 'DEBIT_MASTERCARD' },
  },
  'the CVV of a saved card': {
    lastMethod: 'card',
    prepare: async (page) => {
      await button(page, 'Pay ₹500').click();
      await page.getByLabel('CVV').fill('123');
    },
    change: (page) => page.getByLabel('CVV').fill('321'),
    payAgain: 'Pay ₹500',
    order: { isSaved: true },
  },
  'the CVV beside the pay button (classic wallet)': {
    isClassic: true,
    lastMethod: 'card',
    prepare: (page) => page.getByLabel('CVV').fill('123'),
    change: (page) => page.getByLabel('CVV').fill('321'),
    payAgain: 'Confirm & Add ₹500',
    order: { isSaved: true },
  },
  'the payment app': {
    pay: async (page) => {
      await button(page, 'Change').click();
      await radio(page, 'PhonePe').click();
      await button(page, 'via PhonePe').click();
    },
    change: (page) => radio(page, 'Google Pay').click(),
    payAgain: 'via Google Pay',
    order: { paymentInstrument: 'GOOGLEPAY' },
  },
  'the promo code, by applying one (classic wallet)': {
    isClassic: true,
    change: applyCode,
    payAgain: 'Confirm & Add ₹500',
    order: { promoCode: 'EXTRA10' },
  },
  'the promo code, by removing it (classic wallet)': {
    isClassic: true,
    prepare: applyCode,
    change: (page) => button(page, 'Remove coupon').click(),
    payAgain: 'Confirm & Add ₹500',
    order: { offerId: 'CASH10' },
  },
  'the screen, by opening a mission': {
    change: async (page) => {
      await button(page, /Add ₹500, get/).click();
      await expect(page.getByText('of ₹500 added')).toBeVisible();
    },
    comeBack: (page) => page.goBack(),
    payAgain: 'Pay ₹500',
    order: { amount: '500' },
  },
  'an amount that requires KYC': {
    amount: 10_000,
    slow: CONFIGURATION,
    change: (page) => amountField(page).fill('500'),
    payAgain: 'Pay ₹500',
    order: { amount: '500' },
  },
};

for (const [what, testCase] of Object.entries(CASES)) {
  const { isClassic = false, amount = 500, lastMethod, slow = CREATE_ORDER, prepare, change } = testCase;
  test(`a player who has pressed "Pay" can still change ${what}`, async ({ page }) => {
    const { userId } = await signIn(page);
    const control = controlOf(page.request);
    await control.run('setUser', { userId, walletSwitch: !isClassic });
    await control.run('addDeposit', { userId, rupees: 100, with: lastMethod });
    await page.goto(`/addcash?amount=${amount}`);
    const payButton = button(page, isClassic ? `Confirm & Add ₹${amount}` : `Pay ₹${amount}`);
    await expect(payButton).toBeEnabled();
    await prepare?.(page);
    const release = await holdBack(page, slow);
    const sent = page.waitForRequest(slow);
    const answered = page.waitForResponse(slow);
    await (testCase.pay?.(page) ?? payButton.click());
    await sent;
    await change(page);
    release();
    await (await answered).finished();
    await testCase.comeBack?.(page);
    const order = page.waitForRequest(CREATE_ORDER);
    await button(page, testCase.payAgain).click();
    expect((await order).postDataJSON()).toMatchObject(testCase.order);
    if (testCase.answer) await button(page, testCase.answer).click();
    await expect(page.locator('iframe[title=Payment]')).toHaveCount(1);
  });
}

test('a promo code that is accepted after add cash was closed does not end the next payment', async ({ page }) => {
  const { userId } = await signIn(page);
  const control = controlOf(page.request);
  await control.run('setUser', { userId, walletSwitch: false });
  await control.run('addDeposit', { userId, rupees: 100 });
  await page.goto('/');
  await button(page, 'Add Cash, ₹').click();
  await button(page, 'Check/ Apply Coupon').click();
  const acceptCode = await holdBack(page, '**/addCash/validate/**');
  await button(page, 'APPLY EXTRA10').click();
  await button(page, 'Back').click();
  await expect(button(page, 'Confirm & Add')).toBeEnabled();
  await button(page, 'Back').click();
  await button(page, 'Add Cash, ₹').click();
  const createOrder = await holdBack(page, CREATE_ORDER);
  const sent = page.waitForRequest(CREATE_ORDER);
  await button(page, 'Confirm & Add').click();
  await sent;
  const accepted = page.waitForResponse('**/addCash/validate/**');
  acceptCode();
  await (await accepted).finished();
  createOrder();
  await expect(page.locator('iframe[title=Payment]')).toHaveCount(1);
});
