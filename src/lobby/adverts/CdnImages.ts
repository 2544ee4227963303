import { S3_URL } from '@/src/core/environment';

/** Adverts of the free edition, on the image host. */
export const CdnImages = {
  tournamentTabAd: `${S3_URL}appImages/tournament_tab_ad.webp`,
  walletScreenAd: `${S3_URL}appImages/wallet_screen_ad.webp`,
} as const;
