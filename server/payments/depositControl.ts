import type { Feature } from '../Feature';
import { inPaise } from '../ledger/ledger';
import { endPayment } from './chargeOrder';
import { classicPack, packFor } from './packs';
import type { PaymentMethod } from './paymentMethods';

const METHODS: Record<'upiId' | 'bank', PaymentMethod> = {
  upiId: { paymentType: 'COLLECT', instrument: 'player@ybl', name: 'player@ybl', isKept: true },
  bank: { paymentType: 'NETBANKING', instrument: 'NB_SBI', name: 'State Bank of India', isKept: true },
};

const CARD = {
  cardNumber: 'XXXX-XXXX-XXXX-1111',
  cardIssuer: 'State Bank of India',
  cardType: 'CREDIT',
  cardBrand: 'VISA',
  tokenizeSupport: true,
} as const;

/** Creates the deposits that tests and test players start with. */
export const depositControl: Feature = (world) => {
  const { accounts, control, orders, savedMethods } = world;
  control.on('addDeposit', ({ userId, rupees, with: kind = 'upiId' }) => {
    const method =
      kind === 'card'
        ? {
            paymentType: 'CARD' as const,
            instrument: savedMethods.saveCard(userId, CARD).cardFingerprint,
            name: CARD.cardIssuer,
            isKept: true,
          }
        : { ...METHODS[kind] };
    const isClassic = accounts.find(userId)?.walletSwitch === false;
    const order = orders.create(userId, (isClassic ? classicPack : packFor)(inPaise(rupees)), method);
    orders.settle(order);
    return { orderId: order.orderId };
  });
  control.on('settleOrder', ({ userId, orderId }) => {
    const order = orders.find(orderId, userId);
    if (!order) throw new Error(`No order ${orderId}`);
    if (order.outcome) orders.settle(order);
    else endPayment(order, 'CHARGED', world);
  });
  control.on('linkWallet', ({ userId, rupees }) => {
    savedMethods.linkWallet(savedMethods.openWallet(userId, '9800000000'), rupees);
  });
};
