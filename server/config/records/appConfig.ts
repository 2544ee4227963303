const TEN_DAYS_MS = 864_000_000;

/** The record "app_config": settings of the platform. Picture URLs start with `origin`, this server's own address. */
export const appConfig = (origin: string) => ({
  /** How long the app waits for a response before it reports a failure, in milliseconds. */
  apiCallTimeout: 20_000,
  showTDSUpdateModal: false,
  showTDSUpdateBox: false,
  /** The timer is in seconds. */
  autoScrollBanners: { isEnabled: true, autoScrollTimer: 3.5 },
  /** The message with which affiliates invite players. "%s" is their link. */
  influencerRefer: 'Play and Win Lakhs every day. Play Now: %s',
  /** Whether paid games require the player's location, and how long the result of a check stays valid. */
  appPermissionAndroid: { enabled: true, timeToLiveInMillis: TEN_DAYS_MS },
  vipCallSupport: {
    isDirectCallEnabled: false,
    directCallTitle: 'Unmatched industry-leading \ncall support',
    callSupportNumber: '1800000000',
    anytimeSupportText: '24X7 Support',
    accessText: 'Exclusive access',
    assistanceText: 'Unparalleled assistance',
  },
  VODLogoUrl: `${origin}/files/settings/discountCredit.webp`,
  gameBalanceIcon: `${origin}/files/settings/gameBalance.webp`,
  withdrawBalanceIcon: `${origin}/files/settings/withdrawBalance.webp`,
  vuzuvEzeziImgUrl: `${origin}/files/settings/superBoost.webp`,
});
