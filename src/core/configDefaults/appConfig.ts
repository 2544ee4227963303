import type { AppConfig } from '@/platform';
/** The platform's settings. For a missing one, the code that reads it has its own default. */
export const appConfig: AppConfig = {
  showTDSUpdateModal: false,
  showTDSUpdateBox: false,
  /** Seconds. */
  autoScrollBanners: { isEnabled: true, autoScrollTimer: 3.5 },
  showEntryText: false,
  showInstantText: false,
  claimSuccessAutoCloseTime: 3000,
  influencerRefer: 'Play and Win Lakhs every day. Play Now: %s',
  /** Ten days. */
  appPermissionAndroid: { enabled: true, timeToLiveInMillis: 864_000_000 },
  vipCallSupport: {
    isDirectCallEnabled: false,
    directCallTitle: 'Unmatched industry-leading \ncall support',
    callSupportNumber: process.env.EXPO_PUBLIC_SUPPORT_PHONE ?? '1800000000',
    anytimeSupportText: '24X7 Support',
    accessText: 'Exclusive access',
    assistanceText: 'Unparalleled assistance',
  },
};
