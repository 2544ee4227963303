import { rupees } from '../ledger/ledger';
import type { World } from '../world';
import { cardFacts, isDeclined } from './cards';
import { depositRefusal } from './depositRefusal';
import type { Order, Outcome } from './orders';
import type { SavedMethods } from './savedMethods';

/** What the payment page tells of a new card: its first and its last digits, never the number. */
interface NewCard {
  beginning?: unknown;
  end?: unknown;
  isKept?: unknown;
}

export function takeNewCard(order: Order, { beginning, end, isKept }: NewCard) {
  const lastFour = String(end).slice(-4);
  const facts = cardFacts(String(beginning));
  if (!facts) return;
  order.cardEnd = lastFour;
  order.method.name = facts.bank;
  // The player may have been asked since the order was made.
  order.method.isKept = isKept === true;
  if (!order.method.isKept) return;
  order.cardToKeep = {
    cardNumber: `XXXX-XXXX-XXXX-${lastFour}`,
    cardIssuer: facts.bank,
    cardType: facts.card_type,
    cardBrand: facts.brand,
    tokenizeSupport: facts.tokenizeSupport,
  };
}

/** False when its owner has removed it. */
export function takeSavedCard(order: Order, savedMethods: SavedMethods, cardToken: string): boolean {
  const card = savedMethods.cardsOf(order.userId).find((known) => known.cardToken === cardToken);
  if (!card) return false;
  order.cardEnd = card.cardNumber.slice(-4);
  Object.assign(order.method, { instrument: card.cardFingerprint, name: card.cardIssuer, isKept: true });
  return true;
}

/** The money comes in: from the wallet if it is paid with that, and a card that is to be kept is kept now. */
function charge(order: Order, { orders, savedMethods }: Pick<World, 'orders' | 'savedMethods'>) {
  const { userId, method, pack } = order;
  const wallet = savedMethods.walletOf(userId);
  if (method.paymentType === 'PAYTM' && wallet?.currentBalance) {
    wallet.currentBalance = Math.max(0, wallet.currentBalance - rupees(pack.gross));
  }
  if (order.cardToKeep) method.instrument = savedMethods.keepCard(userId, order.cardToKeep).cardFingerprint;
  orders.settle(order);
}

/** The player has paid, or not: at the payment page, or in a payment app that was asked. Answers how it counts. */
export function endPayment(order: Order, outcome: Outcome, world: World): Outcome {
  const mayBringMoney = outcome === 'CHARGED' || outcome === 'PENDING_VBV';
  // Other orders may have been paid since this one was made, or the player may have been blocked.
  if (mayBringMoney) order.refusal = depositRefusal(world, order.userId, order.pack.gross);
  const isRefused = isDeclined(order.cardEnd ?? '') || order.refusal !== undefined;
  const told = mayBringMoney && isRefused ? 'JUSPAY_DECLINED' : outcome;
  world.orders.end(order, told);
  if (told === 'CHARGED') charge(order, world);
  return told;
}
