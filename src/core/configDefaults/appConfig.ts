import type { AppConfig } from '@/platform';

/** General settings of the platform. Where one is missing here, the code that reads it has its own default. */
export const appConfig: AppConfig = {
  showTDSUpdateModal: false,
  showTDSUpdateBox: false,
  /** `autoScrollTimer` is in seconds. */
  autoScrollBanners: { isEnabled: true, autoScrollTimer: 3.5 },
  /** Whether texts say "entry fee" instead of "buy-in". */
  showEntryText: false,
  /** Whether texts say "instant cash" instead of "extra cash". */
  showInstantText: false,
  /** How long the message about a claimed reward stays open, in milliseconds. */
  claimSuccessAutoCloseTime: 3000,
  /** The invitation that affiliates share. "%s" is their link. */
  influencerRefer: 'Play and Win Lakhs every day. Play Now: %s',
  /** Whether the app checks the player's location, and how long a result is valid: ten days. */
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
