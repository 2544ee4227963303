import { DEFAULT_API_CALL_TIMEOUT_MS } from '../http/apiCallTimeout';
import { type AppUpdateConfig, appUpdateConfigOf, DEFAULT_APP_CONFIG } from './appUpdateConfig';
import type {
  AppConfigRecord,
  AppContentRecord,
  AppPermission,
  AutoScrollBanners,
  LocationConfigFile,
  OfferBanner,
} from './settingsResults';

// The settings that the platform receives from its servers. In the store, they are called `splashStore`.

export const DEFAULT_AUTO_SCROLL_BANNERS: AutoScrollBanners = { isEnabled: true, autoScrollTimer: 3.5 };
export const DEFAULT_BANK_WAIT_MS = 45_000;
const TEN_DAYS_MS = 864_000_000;
export const DEFAULT_APP_PERMISSION: AppPermission = { enabled: true, timeToLiveInMillis: TEN_DAYS_MS };

/** The state of a downloaded file. WAITING: no response yet, or not even requested. FAILED: the last attempt failed. */
export const FETCH_STATE = { WAITING: 0, LOADED: 1, FAILED: 2 } as const;
type FetchState = (typeof FETCH_STATE)[keyof typeof FETCH_STATE];

/** Nothing in this repository reads or changes these. They stay because the product's owner relies on the names. */
const UNUSED_SETTINGS = {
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

/** Copied unchanged from "app_config", including missing fields. */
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

type Content = Omit<AppContentRecord, 'casualRestrictedStates'>;

export interface SplashState extends Readonly<typeof UNUSED_SETTINGS>, CopiedConfig, Content {
  // From the remote record "app_config".
  /** Whether "app_config" has been applied. */
  status?: boolean;
  /** In milliseconds. */
  apiCallTimeout: number;
  /** How long to wait while a bank account or PAN card is checked, in milliseconds. */
  bankProcessingScreenTimeout: number;
  redirectToChatSupport: boolean;
  autoScrollBanners: AutoScrollBanners;
  appPermission: AppPermission;
  /** Chooses between two names for the entry fee (`getEntryFeeText`). */
  showEntryText: boolean;
  /** Whether instant cash is called "Instant Cash" on screen, not "Extra Cash". */
  showInstantText: boolean;
  /** How long the popup for a claimed reward stays open, in milliseconds. False: the popup uses its default. */
  claimSuccessAutoCloseTime: number | false;
  influencerReferMessage?: string | null;
  VODLogoUrl?: string;
  vuzuvEzeziImgUrl?: string;

  // Also from "app_config", but nothing in this repository reads them.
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
  promoMessages?: OfferBanner[] | null;
  inviteScreenMessage?: string | null;
  leaderboardReferalImage?: string | null;
  teamsCountShowThreshold?: number;
  vipCallSupportStatus?: boolean;

  fetchAppUpdateConfigState: FetchState;
  appUpdateConfig: AppUpdateConfig;
  serverAppUpdate: { showServerUpdate: boolean; serverUpdateMessage?: string };
  shownNonMandatoryUpdatePopUp: boolean;
  /** The open route. Only up to date while an optional update is offered. */
  currentRoute?: string;

  /** The file at `APP_CONFIG_URL`, if the game has one. Not the record "app_config". */
  appConfig: Record<string, unknown>;
  fetchAppConfigState: FetchState;

  /** The banner of the current deposit offer. False or null if there is none. */
  addCashBanner: OfferBanner | false | null;
  /** Undefined until the first request for banners has ended. */
  banners?: OfferBanner[] | null;
  /** Where paid games are banned. Compare case-insensitively. `restrictedStates` has these states as a text. */
  bannedStates?: LocationConfigFile['bannedStates'] | null;
  /** A record whose keys are the names of all states. */
  coordinates?: unknown;
  /** Whether the location settings have failed to load: -1 for no, 1 for yes. */
  gotLocationStatus: number;
  shareImage: string | null;
}

export const initialState: SplashState = {
  ...UNUSED_SETTINGS,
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
  fetchAppUpdateConfigState: FETCH_STATE.WAITING,
  appUpdateConfig: appUpdateConfigOf(DEFAULT_APP_CONFIG),
  serverAppUpdate: { showServerUpdate: false, serverUpdateMessage: '' },
  shownNonMandatoryUpdatePopUp: false,
  appConfig: {},
  fetchAppConfigState: FETCH_STATE.WAITING,
  addCashBanner: null,
  bannedStates: null,
  coordinates: null,
  gotLocationStatus: -1,
  shareImage: null,
};
