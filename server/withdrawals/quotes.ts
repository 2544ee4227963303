import { type TaxYear, taxFree, tdsOn } from '../tax/tds';

/** How a withdrawal is divided, in paise. */
export interface Quote {
  id: number;
  userId: number;
  /** The amount taken out of the winnings. */
  requested: number;
  /** The part that is moved back into play permanently. */
  toGame: number;
  credits: number;
  fee: number;
  tds: number;
  /** The year's figures that the tax was calculated from. */
  taxYear: TaxYear;
  /** Missing if the withdrawal is made with TDS. */
  offer?: Offer;
}

export interface Offer {
  offerType: 0 | 1 | 2;
  label: string;
  title: string;
  /** The share of the tax-free amount that goes to the bank. */
  bankShare: number;
  /** The share of the amount moved back into play that is added as credits. */
  creditShare: number;
  feeShare: number;
}

export const OFFERS: readonly Offer[] = [
  { offerType: 0, label: 'No TDS', title: 'Most to your bank', bankShare: 1, creditShare: 0, feeShare: 0 },
  { offerType: 1, label: 'Saver', title: 'Extra credits', bankShare: 0.75, creditShare: 0.05, feeShare: 0.01 },
  { offerType: 2, label: 'Super Saver', title: 'Most credits', bankShare: 0.5, creditShare: 0.1, feeShare: 0 },
];
/** Preselected, because it sends the most to the bank: money that is moved back into play stays there. */
export const RECOMMENDED_OFFER = 0;

type Split = Omit<Quote, 'id' | 'userId'>;

/** The amount for the bank before fee and tax. It is returned if the bank refuses the payment. */
export const bankPart = ({ requested, toGame }: Split) => requested - toGame;
export const credited = (quote: Split) => bankPart(quote) - quote.fee - quote.tds;

export const splitWithTds = (requested: number, year: TaxYear): Split => ({
  requested,
  toGame: 0,
  credits: 0,
  fee: 0,
  tds: tdsOn(requested, year).tds,
  taxYear: year,
});

/** Sends only tax-free money to the bank, in whole rupees, and moves the rest back into play. */
export function splitByOffer(requested: number, year: TaxYear, offer: Offer): Split {
  const free = Math.min(requested, taxFree(year));
  const toBank = Math.floor((free * offer.bankShare) / 100) * 100;
  const toGame = requested - toBank;
  return {
    requested,
    toGame,
    credits: Math.round(toGame * offer.creditShare),
    fee: Math.round(toBank * offer.feeShare),
    tds: 0,
    taxYear: year,
    offer,
  };
}

/** Accepts a number, or a string with at most two decimals. */
export const paiseOf = (value: unknown) =>
  /^\d{1,7}(\.\d{1,2})?$/.test(String(value)) ? Math.round(Number(value) * 100) : Number.NaN;
