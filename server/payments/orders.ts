import { randomBytes } from 'node:crypto';
import type { Accounts } from '../accounts/accounts';
import type { Clock } from '../clock';
import { dayOf, monthOf } from '../indianTime';
import type { Ledger } from '../ledger/ledger';
import { CASH_ADDED, DISCOUNT_CREDITS } from '../ledger/reasons';
import { type Pack, packFor } from './packs';
import type { PaymentMethod } from './paymentMethods';
import type { SavedCard } from './savedMethods';

/** How a payment can end. Only the first moves money. */
export const OUTCOMES = [
  'CHARGED',
  'PENDING_VBV',
  'AUTHORIZATION_FAILED',
  'AUTHENTICATION_FAILED',
  'NEW',
  'JUSPAY_DECLINED',
  'SDK_ERROR',
] as const;
export type Outcome = (typeof OUTCOMES)[number];

export interface Order {
  orderId: string;
  userId: number;
  pack: Pack;
  method: PaymentMethod;
  /** From a promo code, in paise. */
  bonus: number;
  createdAt: number;
  paidAt?: number;
  /** Lets the payment page in. */
  token: string;
  /** What the payment page has told, once. */
  outcome?: Outcome;
  /** The last four digits of the card it is paid with. */
  cardEnd?: string;
  cardToKeep?: Omit<SavedCard, 'cardFingerprint' | 'cardToken'>;
  /** Opens the invoice without a session, as a document viewer has none. */
  invoiceKey: string;
}

const FIRST_ORDER = 5_000_001;

/** Deposits. What an order brings is reckoned here, never taken from the app or the payment page. */
export class Orders {
  private readonly orders = new Map<string, Order>();

  constructor(private readonly world: { clock: Clock; ledger: Ledger; accounts: Accounts }) {}

  create(userId: number, gross: number, method: PaymentMethod, bonus = 0): Order {
    const order: Order = {
      orderId: `ZQ${FIRST_ORDER + this.orders.size}`,
      userId,
      pack: packFor(gross),
      method,
      bonus,
      createdAt: this.world.clock.now(),
      token: randomBytes(24).toString('hex'),
      invoiceKey: randomBytes(16).toString('hex'),
    };
    this.orders.set(order.orderId, order);
    return order;
  }

  find(orderId: string, userId: number): Order | undefined {
    const order = this.orders.get(orderId);
    return order?.userId === userId ? order : undefined;
  }

  findByInvoiceKey(key: string): Order | undefined {
    return [...this.orders.values()].find((order) => order.invoiceKey === key && order.paidAt !== undefined);
  }

  /** The money has come: it is credited once, however often the bank says so. */
  settle(order: Order) {
    if (order.paidAt !== undefined) return;
    const { userId, orderId: reference, pack, bonus } = order;
    order.paidAt = this.world.clock.now();
    // The tax comes back as credits, or as cash in a wallet that knows none: else what was missing stays missing.
    const back = this.world.accounts.find(userId)?.walletSwitch === false ? 'deposit' : 'discountCredit';
    this.world.ledger.post(
      { userId, purse: 'deposit', paise: pack.taxable, reason: CASH_ADDED, reference },
      { userId, purse: back, paise: pack.credits, reason: DISCOUNT_CREDITS, reference },
    );
    if (bonus > 0) this.world.ledger.post({ userId, purse: 'bonus', paise: bonus, reason: 'Promo bonus', reference });
  }

  /** What a user has paid in so far: orders, newest first, and sums in paise. */
  paidBy(userId: number) {
    const now = this.world.clock.now();
    const orders = [...this.orders.values()]
      .filter((order) => order.userId === userId && order.paidAt !== undefined)
      .sort((one, other) => (other.paidAt ?? 0) - (one.paidAt ?? 0));
    const sum = (counts: (paidAt: number) => boolean) =>
      orders.reduce((total, { paidAt = 0, pack }) => (counts(paidAt) ? total + pack.gross : total), 0);
    return {
      orders,
      total: sum(() => true),
      today: sum((paidAt) => dayOf(paidAt) === dayOf(now)),
      thisMonth: sum((paidAt) => monthOf(paidAt) === monthOf(now)),
    };
  }
}
