import { rupees } from '../ledger/ledger';
import type { World } from '../world';
import { cardInfo, isDeclined } from './cards';
import { depositRefusal } from './depositRefusal';
import type { Order, Outcome } from './orders';
import type { SavedMethods } from './savedMethods';

/** What the payment page sends about a new card: its first and last digits, never the whole number. */
interface NewCard {
  beginning?: unknown;
  end?: unknown;
  isKept?: unknown;
}

export function setNewCard(order: Order, { beginning, end, isKept }: NewCard) {
  const lastFour = String(end).slice(-4);
  const info = cardInfo(String(beginning));
  if (!info) return;
  order.cardEnd = lastFour;
  order.method.name = info.bank;
  // The payment page may have asked the player again since the order was created.
  order.method.isKept = isKept === true;
  if (!order.method.isKept) return;
  order.cardToSave = {
    cardNumber: `XXXX-XXXX-XXXX-${lastFour}`,
    cardIssuer: info.bank,
    cardType: info.card_type,
    cardBrand: info.brand,
    tokenizeSupport: info.tokenizeSupport,
  };
}

/** Returns false if the player has removed the card. */
export function setSavedCard(order: Order, savedMethods: SavedMethods, cardToken: string): boolean {
  const card = savedMethods.cardsOf(order.userId).find((saved) => saved.cardToken === cardToken);
  if (!card) return false;
  order.cardEnd = card.cardNumber.slice(-4);
  Object.assign(order.method, { instrument: card.cardFingerprint, name: card.cardIssuer, isKept: true });
  return true;
}

/** Credits the payment, charges the linked wallet if it was used, and saves a new card if the player asked for it. */
function charge(order: Order, { orders, savedMethods }: Pick<World, 'orders' | 'savedMethods'>) {
  const { userId, method, pack } = order;
  const wallet = savedMethods.walletOf(userId);
  if (method.paymentType === 'PAYTM' && wallet?.currentBalance) {
    wallet.currentBalance = Math.max(0, wallet.currentBalance - rupees(pack.gross));
  }
  if (order.cardToSave) method.instrument = savedMethods.saveCard(userId, order.cardToSave).cardFingerprint;
  orders.settle(order);
}

/** Ends a payment, successful or not, on the payment page or in a payment app. Returns the outcome that counts. */
export function endPayment(order: Order, outcome: Outcome, world: World): Outcome {
  const mayBePaid = outcome === 'CHARGED' || outcome === 'PENDING_VBV';
  // Checked again: other orders may have been paid since this one was created, or the player may have been blocked.
  if (mayBePaid) order.refusal = depositRefusal(world, order.userId, order.pack.gross);
  const isRefused = isDeclined(order.cardEnd ?? '') || order.refusal !== undefined;
  const finalOutcome = mayBePaid && isRefused ? 'JUSPAY_DECLINED' : outcome;
  world.orders.end(order, finalOutcome);
  if (finalOutcome === 'CHARGED') charge(order, world);
  return finalOutcome;
}
