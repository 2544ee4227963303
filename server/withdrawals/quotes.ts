import { type TaxYear, taxFree, tdsOn } from '../tax/tds';

/** How one withdrawal splits up, in paise. */
export interface Quote {
  id: number;
  userId: number;
  /** Leaves the winnings. */
  requested: number;
  /** Goes back into play for good. */
  toGame: number;
  credits: number;
  fee: number;
  tds: number;
  /** The figures of the year that the tax was reckoned by. */
  taxYear: TaxYear;
  /** Absent on the way with TDS. */
  offer?: Offer;
}

export interface Offer {
  offerType: 0 | 1 | 2;
  label: string;
  title: string;
  /** Of what could be taken out without tax, the part that goes to the bank. */
  bankShare: number;
  /** Of what goes back into play, the part given on top as credits. */
  creditShare: number;
  feeShare: number;
}

export const OFFERS: readonly Offer[] = [
  { offerType: 0, label: 'No TDS', title: 'Most to your bank', bankShare: 1, creditShare: 0, feeShare: 0 },
  { offerType: 1, label: 'Saver', title: 'Extra credits', bankShare: 0.75, creditShare: 0.05, feeShare: 0.01 },
  { offerType: 2, label: 'Super Saver', title: 'Most credits', bankShare: 0.5, creditShare: 0.1, feeShare: 0 },
];
/** Whoever looks no further gets as much as possible to the bank: what goes back into play stays there. */
export const RECOMMENDED_OFFER = 0;

type Split = Omit<Quote, 'id' | 'userId'>;

/** The amount before fee and tax that goes to the bank, and comes back when the bank refuses it. */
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

/** Takes out no more than is free of tax, in whole rupees; the rest goes back into play. */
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

/** A number, or its text with at most two decimals. */
export const paiseOf = (value: unknown) =>
  /^\d{1,7}(\.\d{1,2})?$/.test(String(value)) ? Math.round(Number(value) * 100) : Number.NaN;
