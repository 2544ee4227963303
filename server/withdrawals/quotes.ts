import { type TaxYear, taxFree, tdsOn } from '../tax/tds';

// Tax (TDS) is due on withdrawals that exceed the player's tax-free amount. The player can pay it, or take an offer:
// then only tax-free money goes to the bank, and the rest moves into the game balance. Most offers give credits for it.

/** What happens to the money of a withdrawal, calculated before the player confirms it. All amounts in paise. */
export interface Quote {
  id: number;
  userId: number;
  /** The amount taken out of the winnings. */
  requested: number;
  /** The part that an offer moves into the game balance, permanently. */
  toGame: number;
  /** The discount credits that the player gets for `toGame`. */
  credits: number;
  tds: number;
  /** The year's figures that the tax was calculated from. */
  taxYear: TaxYear;
  /** Missing if the player pays the tax instead. */
  offer?: Offer;
}

export interface Offer {
  offerType: 0 | 1 | 2;
  label: string;
  title: string;
  /** The share of the tax-free amount that goes to the bank. */
  bankShare: number;
  /** The discount credits, as a share of the amount that moves into the game balance. */
  creditShare: number;
}

export const OFFERS: readonly Offer[] = [
  { offerType: 0, label: 'No TDS now', title: 'Tax-free part only', bankShare: 1, creditShare: 0 },
  { offerType: 1, label: 'Saver', title: 'Extra credits', bankShare: 0.75, creditShare: 0.05 },
  { offerType: 2, label: 'Super Saver', title: 'Most credits', bankShare: 0.5, creditShare: 0.1 },
];
/** The `offerType` that the app preselects: the one that sends the most to the bank. */
export const PRESELECTED_OFFER = 0;

export type Split = Omit<Quote, 'id' | 'userId'>;

/** Returns the amount for the bank before tax. */
export const bankPart = ({ requested, toGame }: Split) => requested - toGame;
/** Returns the amount that arrives in the player's account. */
export const paidOut = (quote: Split) => bankPart(quote) - quote.tds;

export const splitWithTds = (requested: number, year: TaxYear): Split => ({
  requested,
  toGame: 0,
  credits: 0,
  tds: tdsOn(requested, year).tds,
  taxYear: year,
});

/** Sends only tax-free money to the bank, in whole rupees, and moves the rest into the game balance. */
export function splitByOffer(requested: number, year: TaxYear, offer: Offer): Split {
  const taxFreeAmount = Math.min(requested, taxFree(year));
  const toBank = Math.floor((taxFreeAmount * offer.bankShare) / 100) * 100;
  const toGame = requested - toBank;
  return {
    requested,
    toGame,
    credits: Math.round(toGame * offer.creditShare),
    tds: 0,
    taxYear: year,
    offer,
  };
}

/** Accepts rupees as a number, or as a string with at most two decimals. Returns NaN for anything else. */
export const paiseOf = (value: unknown) =>
  /^\d{1,7}(\.\d{1,2})?$/.test(String(value)) ? Math.round(Number(value) * 100) : Number.NaN;
