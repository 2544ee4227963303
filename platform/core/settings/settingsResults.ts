import { createAction } from '@reduxjs/toolkit';
import { actionWith } from '../store/actionWith';
import type { UpdateBlocks } from './appUpdateConfig';
import type { ListsByLanguage } from './localizedList';

// The servers' settings, and the actions that put them in the store. `SettingsState.ts` explains most of the fields.

export interface OfferBanner {
  _id?: string;
  name?: string;
  /** Where the banner leads: "app", "browser", or "deepLink" for one of the app's own links. */
  openUrlIn?: string;
  /** Currently unused. */
  conditional?: string;
  screenName?: string;
  browserUrl?: string;
  imageUrl?: string;
  mainImageUrl?: string;
  headerText?: string;
  buttonText?: string;
  buttonDeeplink?: string;
  [field: string]: unknown;
}

/** The fields of the remote record "app_config" that the settings use. */
export interface AppConfigRecord {
  apiCallTimeout?: number;
  redirectToChatSupport?: boolean;
  bankProcessingScreenTimeout?: number;
  playstoreBannerDeeplink?: string;
  playstoreTopBanner?: string;
  vipCallSupportStatus?: boolean;
  vipCallSupport?: Record<string, unknown>;
  autoScrollBanners?: AutoScrollBanners;
  VODLogoUrl?: string;
  vuzuvEzeziImgUrl?: string;
  newPromoMessages?: ListsByLanguage<OfferBanner>;
  teamsCountShowThreshold?: number;
  inviteScreenMessage?: string;
  leaderboardReferalImage?: string;
  addCashPromoMessages?: unknown[];
  /** A text with one "%s" for the link. */
  influencerRefer?: string;
  inviteCodeImage?: string;
  shouldSkillSelectionShow?: boolean;
  shouldWalkThroughShow?: boolean;
  showEntryText?: boolean;
  showInstantText?: boolean;
  claimSuccessAutoCloseTime?: number;
  feedBack?: {
    feedBackOptions?: unknown[];
    firstInningTime?: number;
    secondInningTime?: number;
    shouldFeedBackShow?: boolean;
  };
  appPermissionAndroid?: AppPermission;
  cfgv?: number;
  apkv?: number;
  homeScreenMessages?: unknown[];
  showTDSUpdateModal?: boolean;
  showTDSUpdateBox?: boolean;
  maxUPIAppsToShow?: number;
  showUnknownUPIApps?: boolean;
  withdrawBalanceIcon?: string;
  gameBalanceIcon?: string;
}

export interface AutoScrollBanners {
  isEnabled?: boolean;
  /** In seconds. */
  autoScrollTimer?: number;
}

/** Whether paid games require the location, and how long a result stays valid. */
export interface AppPermission {
  enabled?: boolean;
  timeToLiveInMillis?: number;
}

/** The texts in "app_content". Nothing reads `earnCashUpto`, nor `showMoreRedDot` to `howItWorksVideoUrl`. */
export interface AppContentRecord {
  showReferRedDot?: boolean;
  referRedDotDaysValidity?: number;
  showMoreRedDot?: boolean;
  moreRedDotDaysValidity?: number;
  referralImg?: string;
  regularImg?: string;
  powerImg?: string;
  referralData?: Record<string, unknown>;
  contactsFetchText?: string;
  missionsVideo?: string;
  howItWorksVideoUrl?: string | null;
  referralMessage?: string;
  earnCashUpto?: string;
  missionsTnc?: string[];
  kycModalInfo?: Record<string, unknown>;
  verifyMethodTitles?: unknown;
  /** Currently unused. */
  verifyMethodTitles1?: unknown;
  verifyAddressUsing?: string;
  referralWinningsMessage?: string;
  referralNoWinningsMessage?: string;
  referralCategoryWinMsg?: string;
  referralCategoryNoWinMsg?: string;
  becomeInfluencer?: Record<string, unknown>;
  /** Explains the tax on a deposit, and discount credits. */
  addCashGst?: { gstInfo?: string; vodInfo?: string };
  /** Explains what these balances can be used for. */
  bonusInfo?: { bonusWallet?: string; extraCashWallet?: string; ecAddCash?: string; bonusAddCash?: string };
  restrictedStates?: string;
  /** A game may have its own list of states. */
  casualRestrictedStates?: string;
}

export interface LocationConfigFile {
  bannedStates?: { games?: string[] };
  coordinates?: unknown;
}

export const appConfigRecordLoaded = actionWith('TORVEX_GET_CONFIG_SUCCEEDED', (response: AppConfigRecord) => ({
  response,
}));

export const appContentRecordLoaded = actionWith('TORVEX_GET_APP_CONTENT_SUCCEEDED', (response: AppContentRecord) => ({
  response,
}));

export const addCashBannerFetched = actionWith(
  'TORVEX_GET_ADD_CASH_BANNER_JSON_SUCCEEDED',
  (response: { bannerUrl?: string; screenName?: string }) => ({ response }),
);

export const shareImageFetched = actionWith('SET_SHARE_IMAGE', (shareImage: string) => ({ shareImage }));

export const bannersFetched = actionWith(
  'TORVEX_GET_BANNER_CONFIG_JSON_SUCCEEDED',
  (response: { promoMessages?: ListsByLanguage<OfferBanner> }) => ({ response }),
);

export const locationConfigFetched = actionWith('GET_LOCATION_CONFIG_SUCCESS', (response: LocationConfigFile) => ({
  response,
}));

export const appUpdateConfigFetched = actionWith(
  'TORVEX_GET_APPUPDATE_CONFIG_JSON_SUCCEEDED',
  (response: { updateConfig?: UpdateBlocks; installedCodePushVersion?: string }) => ({ response }),
);

/** For the file at the game's `APP_CONFIG_URL`, not the record "app_config". */
export const appConfigFileLoaded = actionWith('GET_APP_CONFIG_SUCCEEDED', (response: Record<string, unknown>) => ({
  response,
}));

export const bannersFailed = createAction('TORVEX_GET_BANNER_CONFIG_JSON_FAILED');
/** Nothing dispatches this one: after a failure, the previous list stays valid. */
export const locationConfigFailed = createAction('TORVEX_GET_LOCATION_CONFIG_FAILED');
export const appUpdateConfigFailed = createAction('TORVEX_GET_APPUPDATE_CONFIG_JSON_FAILED');
export const appConfigFileFailed = createAction('GET_APP_CONFIG_FAILED');

/** Dispatched when the server has rejected a call because this version of the app is too old. */
export const serverAppUpdate = createAction<{ message?: string } | undefined>('SERVER_APP_UPDATE');
