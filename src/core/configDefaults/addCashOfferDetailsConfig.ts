import type { AddCashOfferDetailsConfig } from '@/platform';

/** Texts that explain which discount credits ("vod") a deposit earns. Some offers add extra ones ("vod2"). */
export const addCashOfferDetailsConfig: AddCashOfferDetailsConfig = {
  tableHeaders: { add_cash: 'Add Cash', vod: 'Discount Credits', vod2: 'Extra Discount Credits' },
  title: { default: 'Get Discount Credits', extraOffer: 'Get extra Discount Credits' },
  subTitle: {
    default: 'You can use discount credits to get up to 100% discounted buy-ins on all games',
    extraOffer: 'This is an additional reward over and above the regular offer',
  },
};
