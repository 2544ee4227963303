import { randomUUID } from 'node:crypto';

export interface SavedCard {
  cardFingerprint: string;
  cardToken: string;
  /** All but the last digits are hidden. */
  cardNumber: string;
  cardIssuer: string;
  cardType: 'CREDIT' | 'DEBIT';
  cardBrand: string;
  tokenizeSupport: boolean;
}

interface SavedWallet {
  id: string;
  wallet: 'PAYTM';
  mobileNumber: string;
  linked: boolean;
  token: string;
  /** In rupees; null when the wallet does not tell. */
  currentBalance: number | null;
}

const START_BALANCE = 200;

/** What users have left with the payment service. No card number is ever here. */
export class SavedMethods {
  private readonly cards = new Map<number, SavedCard[]>();
  private readonly wallets = new Map<number, SavedWallet>();

  cardsOf = (userId: number): SavedCard[] => this.cards.get(userId) ?? [];

  /** The same card is kept once. */
  keepCard(userId: number, card: Omit<SavedCard, 'cardFingerprint' | 'cardToken'>): SavedCard {
    const known = this.cardsOf(userId).find(
      ({ cardNumber, cardIssuer }) => cardNumber === card.cardNumber && cardIssuer === card.cardIssuer,
    );
    if (known) return known;
    const kept = { ...card, cardFingerprint: randomUUID(), cardToken: randomUUID() };
    this.cards.set(userId, [...this.cardsOf(userId), kept]);
    return kept;
  }

  removeCard(userId: number, cardToken: string): boolean {
    const left = this.cardsOf(userId).filter((card) => card.cardToken !== cardToken);
    const isRemoved = left.length < this.cardsOf(userId).length;
    this.cards.set(userId, left);
    return isRemoved;
  }

  walletOf = (userId: number): SavedWallet | undefined => this.wallets.get(userId);

  /** A wallet that still has to be linked with a code; each request makes a new one, and the old id counts no more. */
  openWallet(userId: number, mobileNumber: string): SavedWallet {
    const wallet: SavedWallet = {
      id: randomUUID(),
      wallet: 'PAYTM',
      mobileNumber,
      linked: false,
      token: '',
      currentBalance: null,
    };
    this.wallets.set(userId, wallet);
    return wallet;
  }

  linkWallet(wallet: SavedWallet, currentBalance: number | null = START_BALANCE) {
    Object.assign(wallet, { linked: true, token: randomUUID(), currentBalance });
  }

  removeWallet(userId: number) {
    this.wallets.delete(userId);
  }
}
