interface Promo {
  offer: string;
  description: string;
  details: string[];
  check: object;
}

const INTERNAL = 1;
const EXTERNAL = 2;

export const PROMOS: Record<string, Promo> = {
  EXTRA10: {
    offer: 'Get 10% extra bonus',
    description: 'On ₹100 or more',
    details: ['The bonus is at most ₹500.'],
    check: {
      isOfferAvailable: true,
      type: INTERNAL,
      offerId: 'EXTRA10',
      offerText: 'Get 10% extra bonus',
      offerMsg: 'You get 10% extra bonus with this payment.',
      addCashOfferBreakupList: [
        {
          minAddCash: 100,
          maxAddCash: 50_000,
          bnsprcnt: 10,
          maxbns: 500,
          icprcnt: 0,
          maxic: 0,
          dcsprcnt: 0,
          maxdcs: 0,
        },
      ],
    },
  },
  BANKDAY: {
    offer: 'Cashback from your bank',
    description: 'On net banking',
    details: ['Your bank pays the cashback within 7 days.'],
    check: { isOfferAvailable: true, type: EXTERNAL, offerMsg: 'Your bank pays the cashback within 7 days.' },
  },
  ENDED: {
    offer: 'Festival offer',
    description: 'On ₹500 or more',
    details: [],
    check: { isOfferAvailable: false, errorMsg: 'This offer has ended.' },
  },
};

const BONUS = { code: 'EXTRA10', least: 100_00, share: 0.1, most: 500_00 };

/** What a code adds to a deposit, in paise: what its offer says. */
export const bonusFor = (code: unknown, gross: number) =>
  code === BONUS.code && gross >= BONUS.least ? Math.min(BONUS.most, Math.round(gross * BONUS.share)) : 0;
