import { S3_URL } from '@/src/core/environment';

/** URLs of banners for the cash edition, which the free edition shows in the wallet and if there are no tournaments. */
export const CdnImages = {
  tournamentTabAd: `${S3_URL}appImages/tournament_tab_ad.webp`,
  walletScreenAd: `${S3_URL}appImages/wallet_screen_ad.webp`,
} as const;
