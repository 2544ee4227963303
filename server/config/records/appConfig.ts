const TEN_DAYS_MS = 864_000_000;

/** The platform's settings. Picture URLs are here because only the server knows its own address. */
export const appConfig = (origin: string) => ({
  /** After this long without an answer, players can try again. */
  apiCallTimeout: 20_000,
  showTDSUpdateModal: false,
  showTDSUpdateBox: false,
  autoScrollBanners: { isEnabled: true, autoScrollTimer: 3.5 },
  influencerRefer: 'Play and Win Lakhs every day. Play Now: %s',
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
