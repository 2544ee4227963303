import type { Feature } from '../Feature';
import { inPaise } from '../ledger/ledger';
import { endPayment } from './chargeOrder';
import { classicPack, packFor } from './packs';
import type { PaymentMethod } from './paymentMethods';

const TEST_METHODS: Record<'upiId' | 'bank', PaymentMethod> = {
  upiId: { paymentType: 'COLLECT', instrument: 'player@ybl', name: 'player@ybl', shouldSave: true },
  bank: { paymentType: 'NETBANKING', instrument: 'NB_SBI', name: 'State Bank of India', shouldSave: true },
};

const TEST_CARD = {
  cardNumber: 'XXXX-XXXX-XXXX-1111',
  cardIssuer: 'State Bank of India',
  cardType: 'CREDIT',
  cardBrand: 'VISA',
  tokenizeSupport: false,
} as const;

/** The `/control` commands with which tests and test players make deposits. */
export const depositControl: Feature = (world) => {
  const { accounts, control, orders, savedMethods } = world;
  control.on('addDeposit', ({ userId, rupees, with: kind = 'upiId' }) => {
    const method =
      kind === 'card'
        ? {
            paymentType: 'CARD' as const,
            instrument: savedMethods.saveCard(userId, TEST_CARD).cardFingerprint,
            name: TEST_CARD.cardIssuer,
            shouldSave: true,
          }
        : { ...TEST_METHODS[kind] };
    const isClassic = accounts.find(userId)?.walletSwitch === false;
    const order = orders.create(userId, (isClassic ? classicPack : packFor)(inPaise(rupees)), method);
    orders.settle(order);
    return { orderId: order.orderId };
  });
  control.on('settleOrder', ({ userId, orderId }) => {
    const order = orders.find(orderId, userId);
    if (!order) throw new Error(`No order ${orderId}`);
    // If the payment page has reported an outcome, the bank confirms the payment afterwards: limits don't apply again.
    if (order.outcome) orders.settle(order);
    else endPayment(order, 'CHARGED', world);
  });
  control.on('linkWallet', ({ userId, rupees }) => {
    savedMethods.linkWallet(savedMethods.openWallet(userId, '9800000000'), rupees);
  });
};
