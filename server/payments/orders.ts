import { randomBytes } from 'node:crypto';
import type { Clock } from '../clock';
import { dayOf, monthOf } from '../indianTime';
import type { BalanceType, Ledger } from '../ledger/ledger';
import { CASH_ADDED, DISCOUNT_CREDITS, PROMO_BONUS } from '../ledger/reasons';
import type { Pack } from './packs';
import type { PaymentMethod } from './paymentMethods';
import type { SavedCard } from './savedMethods';

/** The payment service's names for how a payment can end. Only CHARGED moves money. */
export const OUTCOMES = [
  'CHARGED',
  // The bank has yet to decide.
  'PENDING_VBV',
  'AUTHORIZATION_FAILED',
  'AUTHENTICATION_FAILED',
  // Nothing was paid: the player closed the payment page, or the payment method did not work.
  'NEW',
  // The payment service refuses the payment, for example because of a deposit limit.
  'JUSPAY_DECLINED',
  'SDK_ERROR',
] as const;
export type Outcome = (typeof OUTCOMES)[number];

/** What an offer adds to a deposit, in paise. */
interface Benefits {
  bonus: number;
  instantCash: number;
  /** True for any promo code, also one that adds nothing to the wallet, such as cashback from the bank. */
  hasPromoCode?: boolean;
}

export interface Order {
  orderId: string;
  /** The permanent id of the order's row in the transaction history. */
  rowId: number;
  userId: number;
  pack: Pack;
  method: PaymentMethod;
  /** What the offer at the time of the order adds to the deposit. */
  benefits: Benefits;
  createdAt: number;
  paidAt?: number;
  /** Whether the user had the GST wallet when the order was created. */
  walletSwitch: boolean;
  /** The payment page sends this as proof that it may charge the order, because it has no session. */
  token: string;
  /** The outcome that the payment page has reported. Set once. */
  outcome?: Outcome;
  /** When the payment page reported it. */
  endedAt?: number;
  /** The payment page has loaded the order. Players may change their mind before that. */
  isPageOpened?: boolean;
  /** The player closed the payment page, but can still approve the payment in their payment app. */
  isPageClosed?: boolean;
  /** Why the payment was refused, unless that was the bank's decision. */
  refusal?: string;
  /** The last four digits of the card used. */
  cardLastFour?: string;
  cardToSave?: Omit<SavedCard, 'cardFingerprint' | 'cardToken'>;
  /** Opens the invoice without a session, because a document viewer has none. */
  invoiceKey: string;
}

const FIRST_ROW_ID = 5_000_001;
const PAYMENT_APP_TYPES: PaymentMethod['paymentType'][] = ['UPI', 'COLLECT'];
const NO_BENEFITS: Benefits = { bonus: 0, instantCash: 0 };
/** An order without an outcome counts as failed after this time, unless the bank still reports a payment. */
const PAYMENT_TIMEOUT_MS = 30 * 60_000;
/** A pending payment counts as failed after this time. */
const BANK_TIMEOUT_MS = 14 * 24 * 3_600_000;

/**
 * Deposits. `create` makes an order when the player taps the pay button, and the app opens the payment page. The page
 * reports an outcome (`setOutcome`) or is closed (`closePage`). `settle` credits the money, which can arrive even
 * later.
 */
export class Orders {
  private readonly orders = new Map<string, Order>();

  constructor(private readonly world: { clock: Clock; ledger: Ledger }) {}

  /** What the order credits stays as offered, even if other offers apply when the money arrives. */
  create(userId: number, pack: Pack, method: PaymentMethod, benefits: Benefits = NO_BENEFITS): Order {
    const rowId = FIRST_ROW_ID + this.orders.size;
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

  /** For the payment page, which has no session. The caller must check the order's token. */
  findForPage = (orderId: string): Order | undefined => this.orders.get(orderId);

  findByInvoiceKey(key: string): Order | undefined {
    return [...this.orders.values()].find((order) => order.invoiceKey === key && order.paidAt !== undefined);
  }

  of = (userId: number): Order[] => [...this.orders.values()].filter((order) => order.userId === userId);

  /** Whether the payment page was shown for the order. The transaction history leaves out all others. */
  wasPageShown = ({ isPageOpened, isPageClosed, outcome, paidAt }: Order): boolean =>
    Boolean(isPageOpened || isPageClosed || outcome) || paidAt !== undefined;

  /** Stores the outcome that the payment page reports. */
  setOutcome(order: Order, outcome: Outcome) {
    order.outcome = outcome;
    order.endedAt = this.world.clock.now();
  }

  /** Call this when the player closes the payment page without an outcome. */
  closePage(order: Order) {
    if (PAYMENT_APP_TYPES.includes(order.method.paymentType)) order.isPageClosed = true;
    else this.setOutcome(order, 'NEW');
  }

  stateOf({ paidAt, outcome, createdAt }: Order): 'Success' | 'Processing' | 'Failure' {
    if (paidAt !== undefined) return 'Success';
    if (outcome && outcome !== 'PENDING_VBV') return 'Failure';
    const timeoutMs = outcome === 'PENDING_VBV' ? BANK_TIMEOUT_MS : PAYMENT_TIMEOUT_MS;
    return this.world.clock.now() - createdAt < timeoutMs ? 'Processing' : 'Failure';
  }

  /**
   * Whether the payment page must refuse this order. The app has shown it as over, so the player may have paid again.
   */
  isOver = (order: Order): boolean =>
    order.isPageClosed || order.outcome !== undefined || this.stateOf(order) === 'Failure';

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
  pendingTotalOf = (userId: number) =>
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
