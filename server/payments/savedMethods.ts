import { randomUUID } from 'node:crypto';

export interface SavedCard {
  /** Identifies the card in the list of payment methods. */
  cardFingerprint: string;
  /** Needed to pay with the card or to remove it. */
  cardToken: string;
  /** All but the last digits are hidden. */
  cardNumber: string;
  cardIssuer: string;
  cardType: 'CREDIT' | 'DEBIT';
  cardBrand: string;
  /** Whether to ask the player to replace the card's number with a token. Our cards are saved as tokens already. */
  tokenizeSupport: false;
}

/** The player's wallet at Paytm, from which they can pay deposits. Not the wallet in this app. */
interface SavedWallet {
  id: string;
  wallet: 'PAYTM';
  mobileNumber: string;
  linked: boolean;
  token: string;
  /** In rupees; null if the wallet cannot be used, for example before it is linked. */
  currentBalance: number | null;
}

const DEFAULT_WALLET_BALANCE = 200;

/** The payment methods that users have saved. This never contains a full card number. */
export class SavedMethods {
  private readonly cards = new Map<number, SavedCard[]>();
  private readonly wallets = new Map<number, SavedWallet>();

  cardsOf = (userId: number): SavedCard[] => this.cards.get(userId) ?? [];

  /** Saves a card. The same card is stored only once. */
  saveCard(userId: number, card: Omit<SavedCard, 'cardFingerprint' | 'cardToken'>): SavedCard {
    const existing = this.cardsOf(userId).find(
      ({ cardNumber, cardIssuer }) => cardNumber === card.cardNumber && cardIssuer === card.cardIssuer,
    );
    if (existing) return existing;
    const saved = { ...card, cardFingerprint: randomUUID(), cardToken: randomUUID() };
    this.cards.set(userId, [...this.cardsOf(userId), saved]);
    return saved;
  }

  removeCard(userId: number, cardToken: string): boolean {
    const remaining = this.cardsOf(userId).filter((card) => card.cardToken !== cardToken);
    const isRemoved = remaining.length < this.cardsOf(userId).length;
    this.cards.set(userId, remaining);
    return isRemoved;
  }

  walletOf = (userId: number): SavedWallet | undefined => this.wallets.get(userId);

  /** Creates a wallet that still has to be linked with a code. Each request makes the previous wallet id invalid. */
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

  linkWallet(wallet: SavedWallet, currentBalance: number | null = DEFAULT_WALLET_BALANCE) {
    Object.assign(wallet, { linked: true, token: randomUUID(), currentBalance });
  }

  removeWallet(userId: number) {
    this.wallets.delete(userId);
  }
}
