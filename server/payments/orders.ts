import { randomBytes } from 'node:crypto';
import type { Clock } from '../clock';
import { dayOf, monthOf } from '../indianTime';
import type { Ledger, Purse } from '../ledger/ledger';
import { CASH_ADDED, DISCOUNT_CREDITS, PROMO_BONUS } from '../ledger/reasons';
import type { Pack } from './packs';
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

/** By the offer in force, in paise. */
interface Benefits {
  bonus: number;
  instantCash: number;
  /** A promo code was used, which need not bring anything here. */
  hasPromoCode?: boolean;
}

export interface Order {
  orderId: string;
  /** Its line in the history, for life. */
  rowId: number;
  userId: number;
  pack: Pack;
  method: PaymentMethod;
  /** What comes on top. */
  benefits: Benefits;
  createdAt: number;
  paidAt?: number;
  /** False for the classic wallet, if the user had that one then. */
  walletSwitch: boolean;
  /** Lets the payment page in. */
  token: string;
  /** What the payment page has told, once. */
  outcome?: Outcome;
  /** When the payment page told it. */
  endedAt?: number;
  /** The payment page is closed, and a payment app still asks the player. */
  isLeft?: boolean;
  /** Why the money was not taken, where that was not the bank's doing. */
  refusal?: string;
  /** The last four digits of the card it is paid with. */
  cardEnd?: string;
  cardToKeep?: Omit<SavedCard, 'cardFingerprint' | 'cardToken'>;
  /** Opens the invoice without a session, as a document viewer has none. */
  invoiceKey: string;
}

const FIRST_ORDER = 5_000_001;
const BY_PAYMENT_APP: PaymentMethod['paymentType'][] = ['UPI', 'COLLECT'];
const NONE: Benefits = { bonus: 0, instantCash: 0 };
/** Who has not paid by then has given up, unless the bank says otherwise. */
const GIVEN_UP_MS = 30 * 60_000;
/** What the bank has left pending is decided by then. */
const BANK_PATIENCE_MS = 14 * 24 * 3_600_000;

/** Deposits. What an order brings is reckoned here, never taken from the app or the payment page. */
export class Orders {
  private readonly orders = new Map<string, Order>();

  constructor(private readonly world: { clock: Clock; ledger: Ledger }) {}

  /** What it brings stays as it was offered, whatever the player is offered by the time the money comes. */
  create(userId: number, pack: Pack, method: PaymentMethod, benefits: Benefits = NONE): Order {
    const rowId = FIRST_ORDER + this.orders.size;
    const order: Order = {
      orderId: `ZQ${rowId}`,
      rowId,
      walletSwitch: this.world.ledger.walletSwitchOf(userId),
      userId,
      pack,
      method,
      benefits,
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

  /** For the payment page, which knows no session: it shows the order's token instead. */
  findForPage = (orderId: string): Order | undefined => this.orders.get(orderId);

  findByInvoiceKey(key: string): Order | undefined {
    return [...this.orders.values()].find((order) => order.invoiceKey === key && order.paidAt !== undefined);
  }

  of = (userId: number): Order[] => [...this.orders.values()].filter((order) => order.userId === userId);

  /** The payment page tells once how it went. */
  end(order: Order, outcome: Outcome) {
    order.outcome = outcome;
    order.endedAt = this.world.clock.now();
  }

  /** The player has gone back. A request in a payment app can still be approved. */
  leave(order: Order) {
    if (BY_PAYMENT_APP.includes(order.method.paymentType)) order.isLeft = true;
    else this.end(order, 'NEW');
  }

  stateOf({ paidAt, outcome, createdAt }: Order): 'Success' | 'Processing' | 'Failure' {
    if (paidAt !== undefined) return 'Success';
    if (outcome && outcome !== 'PENDING_VBV') return 'Failure';
    return this.world.clock.now() - createdAt < (outcome ? BANK_PATIENCE_MS : GIVEN_UP_MS) ? 'Processing' : 'Failure';
  }

  /** The payment page takes no money for it any more: whoever reads that it has failed may pay anew. */
  isOver = (order: Order): boolean => order.isLeft || order.outcome !== undefined || this.stateOf(order) === 'Failure';

  /** The money has come: it is credited once, however often the bank says so. */
  settle(order: Order, at = this.world.clock.now()) {
    if (order.paidAt !== undefined) return;
    const { userId, orderId: reference, pack, benefits } = order;
    order.paidAt = at;
    const parts: [purse: Purse, paise: number, reason: string][] = [
      ['deposit', pack.taxable, CASH_ADDED],
      ['discountCredit', pack.credits, DISCOUNT_CREDITS],
      ['instantCash', benefits.instantCash, 'Extra cash'],
      ['bonus', benefits.bonus, PROMO_BONUS],
    ];
    const entries = parts.map(([purse, paise, reason]) => ({ userId, purse, paise, reason, reference, at }));
    this.world.ledger.post(...entries.filter(({ paise }) => paise > 0));
  }

  /** What the bank still decides on, in paise. */
  pendingOf = (userId: number) =>
    this.of(userId)
      .filter((order) => order.outcome === 'PENDING_VBV' && this.stateOf(order) === 'Processing')
      .reduce((total, { pack }) => total + pack.gross, 0);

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
