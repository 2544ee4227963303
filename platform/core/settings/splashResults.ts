/*
 * Describes the servers' data and wraps it in actions for the reducer. The interfaces exist only
 * at compile time and check nothing at run time, which is why nearly all fields are optional and
 * the code that reads them handles gaps and wrong types. Most creators put the data under
 * `response`, beside `type`; the share image has a member of its own.
 */
import type { UpdateBlocks } from '../updates/appUpdateConfig';
import type { ListsByLanguage } from './localizedList';
import { ActionTypes } from './splashActions';

/** What the configuration's calls and files answer, and the actions that bring it into the store. */

export interface OfferBanner {
  _id?: string;
  /**
   * The key by which `localizedList` finds the English entry that a translation replaces. It takes
   * the first match, so names should be unique within a list.
   */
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
  /**
   * Lets a banner carry further fields, which must be narrowed from `unknown` before use.
   */
  [field: string]: unknown;
}

/** The remote record "app_config", as far as the settings take it over. */
export interface AppConfigRecord {
  /**
   * Texts such as "40s" are understood too, and numbers below 1,000 count as seconds.
   */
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
  /**
   * Only one list reaches the settings, chosen for the language in use when the record is loaded.
   */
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
  /**
   * Both a missing value and 0 are stored as `false`.
   */
  claimSuccessAutoCloseTime?: number;
  feedBack?: {
    feedBackOptions?: unknown[];
    firstInningTime?: number;
    secondInningTime?: number;
    shouldFeedBackShow?: boolean;
  };
  /**
   * Replaces the default as a whole, without merging: `{ enabled: false }` leaves
   * `timeToLiveInMillis` undefined.
   */
  appPermissionAndroid?: AppPermission;
  cfgv?: number;
  apkv?: number;
  /**
   * This field and those below it are copied without a default, so `false` or 0 stays distinct
   * from a missing value.
   */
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
  /**
   * Null counts as missing when the record is copied, so it does not clear an earlier address.
   */
  howItWorksVideoUrl?: string | null;
  referralMessage?: string;
  earnCashUpto?: string;
  /**
   * An empty array is copied, unlike an empty text, so it does clear an earlier list.
   */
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
  addCashGst?: Record<string, unknown>;
  bonusInfo?: Record<string, unknown>;
  restrictedStates?: string;
  /** Each game may name states of its own. */
  casualRestrictedStates?: string;
}

/**
 * Both members are stored as they come, so one that is missing from the file overwrites the
 * earlier value with undefined.
 */
export interface LocationConfigFile {
  bannedStates?: { games?: string[] };
  coordinates?: unknown;
}

export const configFetched = (response: AppConfigRecord) => ({ type: ActionTypes.GET_CONFIG_SUCCEEDED, response });

export const appContentFetched = (response: AppContentRecord) => ({
  type: ActionTypes.GET_APP_CONTENT_SUCCEEDED,
  response,
});

/**
 * Without a `bannerUrl`, or in the free app, the reducer stores `false` instead of a banner.
 */
export const addCashBannerFetched = (response: { bannerUrl?: string; screenName?: string }) => ({
  type: ActionTypes.GET_ADD_CASH_BANNER_JSON_SUCCEEDED,
  response,
});

/**
 * Takes the bare text, so the caller must first unwrap it from the fetched object.
 */
export const shareImageFetched = (shareImage: string) => ({ type: ActionTypes.SET_SHARE_IMAGE, shareImage });

/**
 * If `promoMessages` has no English list, the store gets an empty list.
 */
export const bannersFetched = (response: { promoMessages?: ListsByLanguage<OfferBanner> }) => ({
  type: ActionTypes.GET_BANNER_CONFIG_JSON_SUCCEEDED,
  response,
});

export const locationConfigFetched = (response: LocationConfigFile) => ({
  type: ActionTypes.GET_LOCATION_CONFIG_SUCCESS,
  response,
});

/**
 * The reducer treats a missing `updateConfig` as an empty object and still marks the update
 * configuration as loaded.
 */
export const appUpdateConfigFetched = (response: {
  updateConfig?: UpdateBlocks;
  installedCodePushVersion?: string;
}) => ({ type: ActionTypes.GET_APPUPDATE_CONFIG_JSON_SUCCEEDED, response });

export const appConfigFetched = (response: Record<string, unknown>) => ({
  type: ActionTypes.GET_APP_CONFIG_SUCCEEDED,
  response,
});
