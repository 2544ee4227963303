import { s3Url } from '@/platform/core/utils/urls';

const WEBP = [
  'aadhar',
  'becomeInfluencerCoin',
  'bgCircle',
  'bonusIcon',
  'calendarReminder',
  'cardType',
  'coinIcon',
  'download',
  'earnBecomeAnInfluencer',
  'emblem',
  'emptyStar',
  'errorInfoCard',
  'expiryClock',
  'icGear',
  'icInternalBlock',
  'icKey',
  'icToggle',
  'locationIdCard',
  'missionDashboardHeader',
  'missionTrophy',
  'paytmHigh',
  'privateTable',
  'profilePatternBg',
  'rakebackHeader',
  'realTime',
  'referCardIcon',
  'referralCasual',
  'referralFantasy',
  'referralPoker',
  'referralRummy',
  'referralScreenAd',
  'report',
  'rewardIdCard',
  'rightArrow',
  'rocKyc',
  'rocPayProof',
  'rummy',
  'shareTeam',
  'shimmerCard',
  'success',
  'successTick',
  'support',
  'tdsInsurance',
  'trustImage',
  'vellionLogo',
  'verifyDuplicateUser',
  'vipCrown',
  'vipSupport',
  'voterBlurredBack',
  'voterBlurredFront',
  'voterIdGuidelines',
  'youtubeBottom',
  'youtubeCreate',
  'youtubeShare',
] as const;
const PNG = ['casual', 'fantasy', 'poker'] as const;

type CdnImage = (typeof WEBP)[number] | (typeof PNG)[number];

const address = (file: string) => ({
  enumerable: true,
  get: () => `${s3Url()}appImages/${file}`,
});

/** Addresses on the image host, which is known only once the app has set up the platform. */
export const CdnImages = Object.defineProperties(
  {},
  Object.fromEntries([
    ...WEBP.map((name) => [name, address(`${name}.webp`)]),
    ...PNG.map((name) => [name, address(`${name}.png`)]),
  ]),
) as Readonly<Record<CdnImage, string>>;
