import { randomBytes } from 'node:crypto';
import type { Clock } from '../clock';
import { dayOf, monthOf } from '../indianTime';
import type { BalanceType, Ledger } from '../ledger/ledger';
import { CASH_ADDED, DISCOUNT_CREDITS, PROMO_BONUS } from '../ledger/reasons';
import type { Pack } from './packs';
import type { PaymentMethod } from './paymentMethods';
import type { SavedCard } from './savedMethods';

/** How a payment can end. Only the first outcome moves money. */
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

/** What the current offer adds to a deposit, in paise. */
interface Benefits {
  bonus: number;
  instantCash: number;
  /** A promo code was used, even if it adds nothing here. */
  hasPromoCode?: boolean;
}

export interface Order {
  orderId: string;
  /** The permanent id of the order's row in the transaction history. */
  rowId: number;
  userId: number;
  pack: Pack;
  method: PaymentMethod;
  /** What is credited on top of the deposit. */
  benefits: Benefits;
  createdAt: number;
  paidAt?: number;
  /** False if the user had the classic wallet at that time. */
  walletSwitch: boolean;
  /** Gives access to the payment page. */
  token: string;
  /** The outcome that the payment page has reported. Set once. */
  outcome?: Outcome;
  /** When the payment page reported it. */
  endedAt?: number;
  /** The payment page is closed, but a payment app is still asking the player. */
  isLeft?: boolean;
  /** Why the payment was refused, unless that was the bank's decision. */
  refusal?: string;
  /** The last four digits of the card used. */
  cardEnd?: string;
  cardToSave?: Omit<SavedCard, 'cardFingerprint' | 'cardToken'>;
  /** Opens the invoice without a session, because a document viewer has none. */
  invoiceKey: string;
}

const FIRST_ORDER = 5_000_001;
const BY_PAYMENT_APP: PaymentMethod['paymentType'][] = ['UPI', 'COLLECT'];
const NONE: Benefits = { bonus: 0, instantCash: 0 };
/** A player who has not paid by then has given up, unless the bank reports otherwise. */
const PAYMENT_TIMEOUT_MS = 30 * 60_000;
/** By then the bank has decided on pending payments. */
const BANK_TIMEOUT_MS = 14 * 24 * 3_600_000;

/** Deposits. What an order credits is calculated here, never taken from the app or the payment page. */
export class Orders {
  private readonly orders = new Map<string, Order>();

  constructor(private readonly world: { clock: Clock; ledger: Ledger }) {}

  /** Creates an order. What it credits stays as offered, even if other offers apply when the money arrives. */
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

  /** For the payment page, which has no session and sends the order's token instead. */
  findForPage = (orderId: string): Order | undefined => this.orders.get(orderId);

  findByInvoiceKey(key: string): Order | undefined {
    return [...this.orders.values()].find((order) => order.invoiceKey === key && order.paidAt !== undefined);
  }

  of = (userId: number): Order[] => [...this.orders.values()].filter((order) => order.userId === userId);

  /** Stores the outcome that the payment page reports. */
  end(order: Order, outcome: Outcome) {
    order.outcome = outcome;
    order.endedAt = this.world.clock.now();
  }

  /** The player has left the payment page. A request in a payment app can still be approved. */
  leave(order: Order) {
    if (BY_PAYMENT_APP.includes(order.method.paymentType)) order.isLeft = true;
    else this.end(order, 'NEW');
  }

  stateOf({ paidAt, outcome, createdAt }: Order): 'Success' | 'Processing' | 'Failure' {
    if (paidAt !== undefined) return 'Success';
    if (outcome && outcome !== 'PENDING_VBV') return 'Failure';
    return this.world.clock.now() - createdAt < (outcome ? BANK_TIMEOUT_MS : PAYMENT_TIMEOUT_MS)
      ? 'Processing'
      : 'Failure';
  }

  /** Whether the payment page refuses this order: a player who reads that it has failed may have paid again. */
  isOver = (order: Order): boolean => order.isLeft || order.outcome !== undefined || this.stateOf(order) === 'Failure';

  /** Credits a payment that has arrived, only once even if the bank reports it several times. */
  settle(order: Order, at = this.world.clock.now()) {
    if (order.paidAt !== undefined) return;
    const { userId, orderId: reference, pack, benefits } = order;
    order.paidAt = at;
    const parts: [balanceType: BalanceType, paise: number, reason: string][] = [
      ['deposit', pack.taxable, CASH_ADDED],
      ['discountCredit', pack.credits, DISCOUNT_CREDITS],
      ['instantCash', benefits.instantCash, 'Extra cash'],
      ['bonus', benefits.bonus, PROMO_BONUS],
    ];
    const entries = parts.map(([balanceType, paise, reason]) => ({
      userId,
      balanceType,
      paise,
      reason,
      reference,
      at,
    }));
    this.world.ledger.post(...entries.filter(({ paise }) => paise > 0));
  }

  /** Returns the total of the payments that the bank has yet to decide on, in paise. */
  pendingOf = (userId: number) =>
    this.of(userId)
      .filter((order) => order.outcome === 'PENDING_VBV' && this.stateOf(order) === 'Processing')
      .reduce((total, { pack }) => total + pack.gross, 0);

  /** Returns what a user has deposited so far: the orders, newest first, and totals in paise. */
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
