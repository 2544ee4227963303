import { createAction } from '@reduxjs/toolkit';
import { actionWith } from '../store/actionWith';
import type { UpdateBlocks } from './appUpdateConfig';
import type { ListsByLanguage } from './localizedList';

/** What the configuration's calls and files answer, and the actions that bring it into the store. */

export interface OfferBanner {
  _id?: string;
  name?: string;
  /** "app" or the outside browser. */
  openUrlIn?: string;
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

/** The remote record "app_config", as far as the settings take it over. */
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
  /** Text with one "%s" for the link. */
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

/** Whether paid play asks for the location, and how long an answer counts. */
export interface AppPermission {
  enabled?: boolean;
  timeToLiveInMillis?: number;
}

/** The remote record "app_content": texts and pictures. */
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
  verifyMethodTitles1?: unknown;
  verifyAddressUsing?: string;
  referralWinningsMessage?: string;
  referralNoWinningsMessage?: string;
  referralCategoryWinMsg?: string;
  referralCategoryNoWinMsg?: string;
  becomeInfluencer?: Record<string, unknown>;
  /** What the tax on a deposit is, and what discount credits are. */
  addCashGst?: { gstInfo?: string; vodInfo?: string };
  /** What these balances are for. */
  bonusInfo?: { bonusWallet?: string; extraCashWallet?: string; ecAddCash?: string; bonusAddCash?: string };
  restrictedStates?: string;
  /** Each game may name states of its own. */
  casualRestrictedStates?: string;
}

export interface LocationConfigFile {
  bannedStates?: { games?: string[] };
  coordinates?: unknown;
}

export const configFetched = actionWith('TORVEX_GET_CONFIG_SUCCEEDED', (response: AppConfigRecord) => ({ response }));

export const appContentFetched = actionWith('TORVEX_GET_APP_CONTENT_SUCCEEDED', (response: AppContentRecord) => ({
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

export const appConfigFetched = actionWith('GET_APP_CONFIG_SUCCEEDED', (response: Record<string, unknown>) => ({
  response,
}));

export const bannersFailed = createAction('TORVEX_GET_BANNER_CONFIG_JSON_FAILED');
export const locationConfigFailed = createAction('TORVEX_GET_LOCATION_CONFIG_FAILED');
export const appUpdateConfigFailed = createAction('TORVEX_GET_APPUPDATE_CONFIG_JSON_FAILED');
export const appConfigFailed = createAction('GET_APP_CONFIG_FAILED');

/** The server refuses this version of the app. */
export const serverAppUpdate = createAction<{ message?: string } | undefined>('SERVER_APP_UPDATE');
