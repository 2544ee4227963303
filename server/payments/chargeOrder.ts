import { rupees } from '../ledger/ledger';
import type { World } from '../world';
import { cardInfo, isDeclined } from './cards';
import { depositRefusal } from './depositRefusal';
import type { Order, Outcome } from './orders';
import type { SavedMethods } from './savedMethods';

/** What the payment page sends about a new card: its first six and last four digits, never the whole number. */
interface NewCard {
  beginning?: unknown;
  end?: unknown;
  /** Whether to save the card: true unless the player was asked and has declined. */
  isKept?: unknown;
}

export function setNewCard(order: Order, { beginning, end, isKept }: NewCard) {
  const lastFour = String(end).slice(-4);
  const info = cardInfo(String(beginning));
  if (!info) return;
  order.cardLastFour = lastFour;
  order.method.name = info.bank;
  // The app may have asked the player about this only after it had created the order. It doesn't ask about cards that
  // cannot be replaced by a token.
  order.method.shouldSave = isKept === true && info.tokenizeSupport;
  if (!order.method.shouldSave) return;
  order.cardToSave = {
    cardNumber: `XXXX-XXXX-XXXX-${lastFour}`,
    cardIssuer: info.bank,
    cardType: info.card_type,
    cardBrand: info.brand,
    tokenizeSupport: false,
  };
}

/** Returns false if the player has removed the card. */
export function setSavedCard(order: Order, savedMethods: SavedMethods, cardToken: string): boolean {
  const card = savedMethods.cardsOf(order.userId).find((saved) => saved.cardToken === cardToken);
  if (!card) return false;
  order.cardLastFour = card.cardNumber.slice(-4);
  Object.assign(order.method, { instrument: card.cardFingerprint, name: card.cardIssuer, shouldSave: true });
  return true;
}

/** Credits the deposit, deducts it from a linked Paytm wallet, and saves a new card unless the player declined. */
function completePayment(order: Order, { orders, savedMethods }: Pick<World, 'orders' | 'savedMethods'>) {
  const { userId, method, pack } = order;
  const paytmWallet = savedMethods.walletOf(userId);
  if (method.paymentType === 'PAYTM' && paytmWallet?.currentBalance) {
    paytmWallet.currentBalance = Math.max(0, paytmWallet.currentBalance - rupees(pack.gross));
  }
  if (order.cardToSave) method.instrument = savedMethods.saveCard(userId, order.cardToSave).cardFingerprint;
  orders.settle(order);
}

/** Returns the final outcome: a payment is declined if the player may not deposit this amount. */
export function endPayment(order: Order, outcome: Outcome, world: World): Outcome {
  // PENDING_VBV: the bank has yet to decide.
  const mayBePaid = outcome === 'CHARGED' || outcome === 'PENDING_VBV';
  // Checked again: other orders may have been paid since this one was created, or the player may have been blocked.
  if (mayBePaid) order.refusal = depositRefusal(world, order.userId, order.pack.gross);
  const isRefused = isDeclined(order.cardLastFour ?? '') || order.refusal !== undefined;
  const finalOutcome = mayBePaid && isRefused ? 'JUSPAY_DECLINED' : outcome;
  world.orders.setOutcome(order, finalOutcome);
  if (finalOutcome === 'CHARGED') completePayment(order, world);
  return finalOutcome;
}
