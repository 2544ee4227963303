/*
 * Holds the platform's remote settings in one reducer, starting from built-in values so that
 * screens have something to work with before anything has loaded. Nothing is fetched here: result
 * actions bring the downloaded records in. The two large records pass through settingsOf and
 * contentOf, which turn a record into a partial state with fallbacks, and that is spread over the
 * old state; the other cases set single fields on the Immer draft. Some cases also read the
 * current language or the app's edition when the action arrives, so the outcome depends on these
 * as well as on the action.
 */
import { createReducer } from '@reduxjs/toolkit';
import { getLanguage } from '@/platform/i18n/languagesJson';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { logoutUserSucceed } from '../session/authActions';
import { type AppUpdateConfig, appUpdateConfigOf, DEFAULT_APP_CONFIG } from '../updates/appUpdateConfig';
import { isFreeApp } from '../utils/editions';
import { localizedList } from './localizedList';
import { setCurrentRoute, shownNonMandatoryUpdatePopUp } from './splashActions';
import {
  type AppConfigRecord,
  type AppContentRecord,
  type AppPermission,
  type AutoScrollBanners,
  addCashBannerFetched,
  appConfigFailed,
  appConfigFetched,
  appContentFetched,
  appUpdateConfigFailed,
  appUpdateConfigFetched,
  bannersFailed,
  bannersFetched,
  configFetched,
  type LocationConfigFile,
  locationConfigFailed,
  locationConfigFetched,
  type OfferBanner,
  serverAppUpdate,
  shareImageFetched,
} from './splashResults';

export const DEFAULT_AUTO_SCROLL_BANNERS: AutoScrollBanners = { isEnabled: true, autoScrollTimer: 3.5 };
/**
 * The time limits are in milliseconds, here 65 and 45 seconds. They also replace a remote value
 * that waitOf cannot read as a positive time.
 */
const DEFAULT_API_CALL_TIMEOUT_MS = 65_000;
const DEFAULT_BANK_WAIT_MS = 45_000;
const TEN_DAYS_MS = 864_000_000;
const DEFAULT_APP_PERMISSION: AppPermission = { enabled: true, timeToLiveInMillis: TEN_DAYS_MS };

/** 0: not asked yet or on the way, 1: loaded, 2: the last attempt failed. */
type FetchState = 0 | 1 | 2;

/** Settings that the platform's screens read and that nothing has changed so far. */
const FIXED_SETTINGS = {
  configUpdateRequired: false,
  apkUpdateRequired: false,
  isUpdateMandatory: false,
  entityCounts: null,
  resetEntityCountStatus: -1,
  privateContestInfo: [],
  privateContestVideo: '',
  paymentConfigApiStatus: -1,
  upi: null,
  netbanking: null,
  paytm: null,
  googlepay: null,
  phonePe: null,
  card: null,
  addCashMarketingBanner: null,
  minAddCashLimit: 0,
  paymentModePosition: null,
  defaultAmount: 10,
  defaultAddCashAmount: null,
  orderDataStatus: null,
  gotGamesStatus: -1,
  gotQuizStatus: -1,
  games: null,
  appUpdateNumber: null,
  influencerStatus: null,
  influencerActivationDate: null,
  privateContestBanner: '',
  tabs: null,
  portfolioConfig: null,
  events: [],
  klImages: null,
  updateImageUrls: false,
  enableModeSpecificMinAmount: false,
  paymentModeSpecificAmount: null,
  currentPage: '',
  gameRunning: false,
  isInBackground: false,
  currentLobby: null,
  internetAvailable: true,
  referralSourceSent: false,
  showAffinityModal: true,
};

/** Taken over from "app_config" as they come, absent ones as well. */
type CopiedConfig = Pick<
  AppConfigRecord,
  | 'homeScreenMessages'
  | 'showTDSUpdateModal'
  | 'showTDSUpdateBox'
  | 'maxUPIAppsToShow'
  | 'showUnknownUPIApps'
  | 'vipCallSupport'
  | 'withdrawBalanceIcon'
  | 'gameBalanceIcon'
  | 'playstoreTopBanner'
  | 'playstoreBannerDeeplink'
>;

/**
 * The one state list that is left out here has no field in the store, because contentOf folds it
 * into restrictedStates.
 */
type Content = Omit<AppContentRecord, 'casualRestrictedStates'>;

/**
 * The first part gets its types from the built-in values, so a field that is null there, such as
 * games, can only be null to the compiler. To let an action fill it, give it a type in the
 * interface body and move its start value to initialState.
 */
export interface SplashState extends Readonly<typeof FIXED_SETTINGS>, CopiedConfig, Content {
  apiCallTimeout: number;
  bankProcessingScreenTimeout: number;
  redirectToChatSupport: boolean;
  autoScrollBanners: AutoScrollBanners;
  configVersion?: number;
  apkVersion?: number;
  feedBackOptions?: unknown[];
  feedBackFirstInningsTime?: number;
  feedBackSecondInningsTime?: number;
  shouldFeedBackShow?: boolean;
  inviteCodeImage: string;
  shouldSkillSelectionShow: boolean;
  shouldWalkThroughShow: boolean;
  addCashPromoMessages: unknown[] | null;
  appPermission: AppPermission;
  showEntryText: boolean;
  showInstantText: boolean;
  /** False when the configuration does not tell. */
  claimSuccessAutoCloseTime: number | false;
  /** "app_config" has been taken over. */
  status?: boolean;
  promoMessages?: OfferBanner[] | null;
  inviteScreenMessage?: string | null;
  leaderboardReferalImage?: string | null;
  teamsCountShowThreshold?: number;
  influencerReferMessage?: string | null;
  vipCallSupportStatus?: boolean;
  VODLogoUrl?: string;
  vuzuvEzeziImgUrl?: string;

  fetchAppUpdateConfigState: FetchState;
  appUpdateConfig: AppUpdateConfig;
  serverAppUpdate: { showServerUpdate: boolean; serverUpdateMessage?: string };
  shownNonMandatoryUpdatePopUp: boolean;
  appConfig: Record<string, unknown>;
  fetchAppConfigState: FetchState;

  /** False or null: no banner. */
  addCashBanner: OfferBanner | false | null;
  /**
   * Absent before the first answer and an empty list after a failed one, so the two can be told
   * apart.
   */
  banners?: OfferBanner[] | null;
  /** Lower and upper case count alike. */
  bannedStates?: LocationConfigFile['bannedStates'] | null;
  coordinates?: unknown;
  gotLocationStatus: number;
  shareImage: string | null;
  /** The route at which an update dialog was opened. */
  currentRoute?: string;
}

const initialState: SplashState = {
  ...FIXED_SETTINGS,
  apiCallTimeout: DEFAULT_API_CALL_TIMEOUT_MS,
  bankProcessingScreenTimeout: DEFAULT_BANK_WAIT_MS,
  redirectToChatSupport: false,
  vipCallSupport: {},
  autoScrollBanners: DEFAULT_AUTO_SCROLL_BANNERS,
  configVersion: 0,
  apkVersion: 0,
  homeScreenMessages: [],
  feedBackOptions: [],
  feedBackFirstInningsTime: 30,
  feedBackSecondInningsTime: 30,
  shouldFeedBackShow: false,
  inviteCodeImage: '',
  shouldSkillSelectionShow: false,
  shouldWalkThroughShow: false,
  addCashPromoMessages: [],
  showTDSUpdateModal: true,
  showTDSUpdateBox: true,
  maxUPIAppsToShow: 6,
  showUnknownUPIApps: false,
  appPermission: DEFAULT_APP_PERMISSION,
  showEntryText: false,
  showInstantText: false,
  claimSuccessAutoCloseTime: 3_000,
  showReferRedDot: false,
  referRedDotDaysValidity: 7,
  missionsVideo: '',
  howItWorksVideoUrl: null,
  referralMessage: '',
  restrictedStates: 'Assam, Odisha, Andhra pradesh, Telangana, Nagaland or Sikkim',
  kycModalInfo: {},
  referralWinningsMessage: '',
  referralNoWinningsMessage: '',
  referralCategoryWinMsg: '',
  referralCategoryNoWinMsg: '',
  becomeInfluencer: {},
  addCashGst: {},
  bonusInfo: {},
  fetchAppUpdateConfigState: 0,
  appUpdateConfig: appUpdateConfigOf(DEFAULT_APP_CONFIG),
  serverAppUpdate: { showServerUpdate: false, serverUpdateMessage: '' },
  shownNonMandatoryUpdatePopUp: false,
  appConfig: {},
  fetchAppConfigState: 0,
  addCashBanner: null,
  bannedStates: null,
  coordinates: null,
  gotLocationStatus: -1,
  shareImage: null,
};

const A_SECOND_MS = 1_000;

/** In milliseconds; so small a number, or one with an "s", was meant in seconds. What is no time counts as not told. */
function waitOf(told: unknown, builtIn: number): number {
  // String() lets numbers and text take the same path, and parseFloat reads the leading number and
  // ignores what follows: 65 and "65s" both give 65. A missing value becomes the text "undefined"
  // and then NaN.
  const wait = Number.parseFloat(String(told));
  // Written as a negated comparison because NaN > 0 is false, so this catches NaN together with 0
  // and negative numbers. With wait <= 0, NaN would get through.
  if (!(wait > 0)) return builtIn;
  // With the limit at 1,000, a told 45 becomes 45,000, while 1,000 and 65,000 stay as they are.
  // Half a second has to be told as 0.5, since 500 would become 500 seconds.
  return wait < A_SECOND_MS ? wait * A_SECOND_MS : wait;
}

/**
 * The result has the same keys for every record, because a missing setting still gets a fallback
 * or undefined. Spread over the state, it therefore leaves nothing of an earlier configuration in
 * these fields. The fallbacks use ||, so 0, an empty text and false count as missing too: a
 * claimSuccessAutoCloseTime of 0 becomes false, and an empty playstoreTopBanner becomes undefined.
 */
const settingsOf = (config: AppConfigRecord): Partial<SplashState> => ({
  status: true,
  apiCallTimeout: waitOf(config.apiCallTimeout, DEFAULT_API_CALL_TIMEOUT_MS),
  bankProcessingScreenTimeout: waitOf(config.bankProcessingScreenTimeout, DEFAULT_BANK_WAIT_MS),
  redirectToChatSupport: config.redirectToChatSupport || false,
  playstoreBannerDeeplink: config.playstoreBannerDeeplink || undefined,
  playstoreTopBanner: config.playstoreTopBanner || undefined,
  vipCallSupportStatus: config.vipCallSupportStatus || false,
  autoScrollBanners: config.autoScrollBanners || DEFAULT_AUTO_SCROLL_BANNERS,
  VODLogoUrl: config.VODLogoUrl || '',
  vuzuvEzeziImgUrl: config.vuzuvEzeziImgUrl || '',
  promoMessages: localizedList(config.newPromoMessages, getLanguage.getValue()),
  teamsCountShowThreshold: config.teamsCountShowThreshold || 0,
  inviteScreenMessage: config.inviteScreenMessage || null,
  leaderboardReferalImage: config.leaderboardReferalImage || null,
  addCashPromoMessages: config.addCashPromoMessages || null,
  influencerReferMessage: config.influencerRefer || null,
  inviteCodeImage: config.inviteCodeImage || '',
  shouldSkillSelectionShow: config.shouldSkillSelectionShow || false,
  shouldWalkThroughShow: config.shouldWalkThroughShow || false,
  showEntryText: config.showEntryText || false,
  showInstantText: config.showInstantText || false,
  claimSuccessAutoCloseTime: config.claimSuccessAutoCloseTime || false,
  ...feedBackOf(config.feedBack),
  appPermission: config.appPermissionAndroid || DEFAULT_APP_PERMISSION,
  configVersion: config.cfgv,
  apkVersion: config.apkv,
  homeScreenMessages: config.homeScreenMessages,
  showTDSUpdateModal: config.showTDSUpdateModal,
  showTDSUpdateBox: config.showTDSUpdateBox,
  maxUPIAppsToShow: config.maxUPIAppsToShow,
  showUnknownUPIApps: config.showUnknownUPIApps,
  vipCallSupport: config.vipCallSupport,
  withdrawBalanceIcon: config.withdrawBalanceIcon,
  gameBalanceIcon: config.gameBalanceIcon,
});

/**
 * Fills the four feedback fields together. Without a feedBack record they return to the start
 * values (no options, 30, 30 and false) and do not keep those of an earlier configuration; with
 * one, its fields are taken as they are, undefined ones included.
 */
function feedBackOf(feedBack: AppConfigRecord['feedBack']): Partial<SplashState> {
  if (!feedBack) {
    const { feedBackOptions, feedBackFirstInningsTime, feedBackSecondInningsTime, shouldFeedBackShow } = initialState;
    return { feedBackOptions, feedBackFirstInningsTime, feedBackSecondInningsTime, shouldFeedBackShow };
  }
  return {
    feedBackOptions: feedBack.feedBackOptions,
    feedBackFirstInningsTime: feedBack.firstInningTime,
    feedBackSecondInningsTime: feedBack.secondInningTime,
    shouldFeedBackShow: feedBack.shouldFeedBackShow,
  };
}

/**
 * Gaps in the record are treated differently by field. Plain fields are overwritten even with
 * undefined; the four referral messages that fall back to known keep their old text when the new
 * one is missing or empty; becomeInfluencer, addCashGst and bonusInfo become an empty object, so
 * that reading a property of them does not fail.
 */
function contentOf(content: AppContentRecord, known: SplashState): Partial<SplashState> {
  // Builds the name of the edition's own list: an app type of "CASUAL" gives
  // casualRestrictedStates. The cast names just one of the possible keys to satisfy the compiler.
  // Without an app type the key starts with "undefined", which finds nothing in a normal record,
  // and the shared restrictedStates is used.
  const ownStates = `${TorvexPlatform.getAppType()?.toLowerCase()}RestrictedStates` as 'casualRestrictedStates';
  return {
    showReferRedDot: content.showReferRedDot,
    referRedDotDaysValidity: content.referRedDotDaysValidity,
    showMoreRedDot: content.showMoreRedDot,
    moreRedDotDaysValidity: content.moreRedDotDaysValidity,
    referralImg: content.referralImg,
    regularImg: content.regularImg,
    powerImg: content.powerImg,
    referralData: content.referralData,
    contactsFetchText: content.contactsFetchText,
    missionsVideo: content.missionsVideo,
    howItWorksVideoUrl: content.howItWorksVideoUrl,
    referralMessage: content.referralMessage,
    earnCashUpto: content.earnCashUpto,
    missionsTnc: content.missionsTnc,
    kycModalInfo: content.kycModalInfo,
    verifyMethodTitles: content.verifyMethodTitles,
    verifyMethodTitles1: content.verifyMethodTitles1,
    verifyAddressUsing: content.verifyAddressUsing,
    referralWinningsMessage: content.referralWinningsMessage || known.referralWinningsMessage,
    referralNoWinningsMessage: content.referralNoWinningsMessage || known.referralNoWinningsMessage,
    referralCategoryWinMsg: content.referralCategoryWinMsg || known.referralCategoryWinMsg,
    referralCategoryNoWinMsg: content.referralCategoryNoWinMsg || known.referralCategoryNoWinMsg,
    becomeInfluencer: content.becomeInfluencer || {},
    addCashGst: content.addCashGst || {},
    bonusInfo: content.bonusInfo || {},
    restrictedStates: content[ownStates] || content.restrictedStates,
  };
}

/** The server's own offer, in the shape of the other banners. */
function addCashBannerOf({ bannerUrl, screenName }: ReturnType<typeof addCashBannerFetched>['response']) {
  // False rather than null marks an answer that holds no banner. Checking the edition here keeps
  // the offer out of the store in free apps, whatever the server sends.
  if (isFreeApp() || !bannerUrl) return false;
  return { openUrlIn: 'app', conditional: 'always', screenName, mainImageUrl: bannerUrl, imageUrl: bannerUrl };
}

/** The platform's settings: remote configuration, downloaded files, and what the server says of updates. */
export const splashReducers = createReducer(initialState, (builder) =>
  builder
    .addCase(configFetched, (state, { response }) => ({
      ...state,
      ...settingsOf(response),
    }))
    .addCase(appContentFetched, (state, { response }) => ({
      ...state,
      ...contentOf(response, state),
    }))
    .addCase(addCashBannerFetched, (state, { response }) => {
      state.addCashBanner = addCashBannerOf(response);
    })
    .addCase(shareImageFetched, (state, { shareImage }) => {
      state.shareImage = shareImage;
    })
    .addCase(bannersFetched, (state, { response }) => {
      // The language is read when the banners arrive. Switching it later leaves this list as it is
      // until the next download.
      state.banners = localizedList(response.promoMessages, getLanguage.getValue());
    })
    .addCase(bannersFailed, (state) => {
      state.banners = [];
    })
    .addCase(locationConfigFetched, (state, { response }) => {
      state.bannedStates = response.bannedStates;
      state.coordinates = response.coordinates;
    })
    .addCase(locationConfigFailed, (state) => {
      state.bannedStates = null;
      state.gotLocationStatus = 1;
    })
    .addCase(serverAppUpdate, (state, { payload }) => {
      // The payload may be absent, in which case the message is undefined and only the flag tells
      // of the update. No case lowers the flag again.
      state.serverAppUpdate = { showServerUpdate: true, serverUpdateMessage: payload?.message };
    })
    .addCase(appUpdateConfigFetched, (state, { response }) => {
      const { installedCodePushVersion, updateConfig = {} } = response;
      state.appUpdateConfig = { installedCodePushVersion, ...appUpdateConfigOf(updateConfig) };
      state.fetchAppUpdateConfigState = 1;
    })
    .addCase(appUpdateConfigFailed, (state) => {
      // Which edition this is was not known yet when the store was made.
      if (state.fetchAppUpdateConfigState === 0) state.appUpdateConfig = appUpdateConfigOf(DEFAULT_APP_CONFIG);
      // This is also set when an earlier load succeeded. The loaded configuration then stays in
      // use, so 2 does not mean that the defaults apply.
      state.fetchAppUpdateConfigState = 2;
    })
    .addCase(shownNonMandatoryUpdatePopUp, (state) => {
      state.shownNonMandatoryUpdatePopUp = true;
    })
    .addCase(setCurrentRoute, (state, { payload }) => {
      state.currentRoute = payload.route;
    })
    .addCase(appConfigFetched, (state, { response }) => {
      state.appConfig = response;
      state.fetchAppConfigState = 1;
    })
    .addCase(appConfigFailed, (state) => {
      state.fetchAppConfigState = 2;
    })
    // The one thing here that was meant for the user who leaves.
    .addCase(logoutUserSucceed, (state) => {
      // Back to null, as before the first answer, and not to false, which stands for an answer
      // without a banner.
      state.addCashBanner = initialState.addCashBanner;
    }),
);
