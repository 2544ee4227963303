import { type BenefitRange, benefitsOf } from '../../protocol/offerBenefits';
import { GST_PERCENT } from '../ledger/gst';
import { inPaise, rupees } from '../ledger/ledger';
import { MAX_DEPOSIT, MIN_DEPOSIT } from './depositLimits';

const MIN_AMOUNT = rupees(MIN_DEPOSIT);
const MAX_AMOUNT = rupees(MAX_DEPOSIT);

/** The GST as a percentage of the amount paid, which includes it. The player gets it back as discount credits. */
const CREDIT_PERCENT = (100 * GST_PERCENT) / (100 + GST_PERCENT);

/** What players get on top of a deposit. Exactly one offer applies to each deposit. */
export interface Offer {
  offerId: string;
  offerText: string;
  offerType: string;
  /** The benefits by amount. `dcsprcnt` and `maxdcs` are the percentage and the maximum of discount credits. */
  ranges: (BenefitRange & { dcsprcnt?: number; maxdcs?: number })[];
  tnc: string[];
}

const NO_BENEFITS = { bonuspercentage: 0, maxbonus: 0, ICPercentage: 0, maxIC: 0 };

const GST_BACK: Offer = {
  offerId: 'GST_BACK',
  offerText: 'Get your GST back as Discount Credits',
  offerType: 'GST',
  ranges: [
    {
      ...NO_BENEFITS,
      range: [MIN_AMOUNT, MAX_AMOUNT],
      dcsprcnt: CREDIT_PERCENT,
      maxdcs: (MAX_AMOUNT * CREDIT_PERCENT) / 100,
    },
  ],
  tnc: [
    'Discount Credits are added together with your cash.',
    'They lower the entry fee of battles and tournaments that accept them.',
    'They cannot be withdrawn.',
  ],
};

/** For the classic wallet. "IC" is instant cash, which the player knows as extra cash. */
const TEN_PERCENT_CASH: Offer = {
  offerId: 'CASH10',
  offerText: 'Get 10% extra, up to ₹50, each time',
  offerType: 'IC',
  ranges: [{ ...NO_BENEFITS, range: [MIN_AMOUNT, MAX_AMOUNT], ICPercentage: 10, maxIC: 50 }],
  tnc: ['The extra cash is added together with your payment.', 'You can play with it, but it cannot be withdrawn.'],
};

/** Applied with the promo code of the same name. */
export const EXTRA10: Offer = {
  offerId: 'EXTRA10',
  offerText: 'Get 10% extra bonus',
  offerType: 'BONUS',
  ranges: [{ ...NO_BENEFITS, range: [100, MAX_AMOUNT], bonuspercentage: 10, maxbonus: 500 }],
  tnc: ['The bonus pays a part of the entry fee.', 'It cannot be withdrawn.'],
};

const OFFERS = [GST_BACK, TEN_PERCENT_CASH, EXTRA10];

/** Returns the offer that applies without a promo code. */
export const offerFor = (isClassicWallet: boolean) => (isClassicWallet ? TEN_PERCENT_CASH : GST_BACK);
export const findOffer = (offerId: string) => OFFERS.find((offer) => offer.offerId === offerId);

/** Returns an offer in the format that the app reads. */
export const offerRecord = ({ offerId, offerText, offerType, ranges }: Offer) => ({
  offerId,
  offerText,
  offerType,
  addCashOfferBreakupList: ranges.map(({ range: [minAddCash, maxAddCash], ...row }) => ({
    minAddCash,
    maxAddCash,
    bnsprcnt: row.bonuspercentage,
    maxbns: row.maxbonus,
    icprcnt: row.ICPercentage,
    maxic: row.maxIC,
    dcsprcnt: row.dcsprcnt ?? 0,
    maxdcs: row.maxdcs ?? 0,
    // The app knows further benefits, such as tickets, which no offer here gives.
    ofs: 0,
    ticketType: '',
    ticketAmount: 0,
  })),
});

/** Returns what an offer adds to a deposit in the classic wallet, in paise. */
export function benefitsFor(gross: number, { ranges }: Offer) {
  const { bonus, instaCash } = benefitsOf(rupees(gross), ranges);
  return { bonus: inPaise(bonus), instantCash: inPaise(instaCash) };
}

const GST_BACK_TABLE = {
  header: ['add_cash', 'vod'],
  numOfRows: 1,
  content: { add_cash: [{ range: [MIN_AMOUNT, MAX_AMOUNT] }], vod: [{ text: '100% of the GST' }] },
};

/** Returns the table that opens from an offer's banner: what the offer gives for each amount. */
export function offerTable(offer: Offer) {
  const { ranges, tnc } = offer;
  if (offer === GST_BACK) return { ...GST_BACK_TABLE, tnc, img: '' };
  const givesBonus = ranges.some(({ bonuspercentage }) => bonuspercentage > 0);
  const givesCash = ranges.some(({ ICPercentage }) => ICPercentage > 0);
  return {
    header: ['add_cash', ...(givesCash ? ['insta_cash'] : []), ...(givesBonus ? ['bonus'] : [])],
    numOfRows: ranges.length,
    content: {
      add_cash: ranges.map(({ range }) => ({ range })),
      insta_cash: ranges.map(({ ICPercentage: percent, maxIC: upto }) => ({ percent, upto })),
      bonus: ranges.map(({ bonuspercentage: percent, maxbonus: upto }) => ({ percent, upto })),
    },
    tnc,
    img: '',
  };
}
