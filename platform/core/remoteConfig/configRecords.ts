import type { AppConfigRecord, AppContentRecord } from '../settings/settingsResults';

/** The contents of the platform's configuration records. Amounts are in rupees. Readers replace the "%s" in texts. */

export interface PaymentOption {
  paymentMethod: string;
  displayName: string;
  /** Shown, but currently cannot be chosen. */
  disabled: boolean;
  display: boolean;
  msg: string;
  color?: string;
  OS?: string[];
  /** The payment app's Android package id. */
  pkgId?: string;
  /** The payment app's URL scheme on iOS. */
  iOSPkgId?: string;
  maxAmountLimit?: number;
  showUnderOtherWallets?: boolean;
  offer?: string;
  imgUrl?: string;
  /** An installed app that is missing from the configuration and was added by this app. */
  unknown?: boolean;
}

export interface BankOption {
  /** "NB_" followed by the bank's code. */
  paymentMethod: string;
  displayName: string;
  description: string;
  disabled: boolean;
  imgUrl: string;
  display?: boolean;
}

export interface PaymentGroup {
  title: string;
  color: string;
  disabled: boolean;
  display: boolean;
  msg: string;
  options: PaymentOption[];
}

type PaymentMode = 'CARD' | 'UPI' | 'WALLET' | 'NETBANKING';

/** The texts about saving cards. */
export interface TokenizationConfig {
  showPopup?: boolean;
  addNewCardMsg?: string;
  savedCardMsg?: string;
  popup?: { titleWithBonus?: string; titleWithoutBonus?: string; subTitle?: string; description?: string[] };
}

export interface PaymentConfig extends Record<'CARD' | 'WALLET', PaymentGroup> {
  /** "local" for the built-in record. */
  configSource?: string;
  /** `allOptions` are the options to list: the payment apps, and one for any UPI id. */
  UPI: PaymentGroup & { allOptions: PaymentOption[] };
  NETBANKING: PaymentGroup & { recommendedBanks: BankOption[]; allBanks: BankOption[] };
  defaultAmount: number;
  minAddCashLimit: number;
  /** The minimum deposit for players who are short of money for a game. */
  minDeltaAmountLimit: number;
  minAmountErrorMsg: string;
  maxAmountLimitErrorMsg: string;
  enableModeSpecificMinAmount: boolean;
  paymentModeSpecificAmount: Record<PaymentMode, number>;
  paymentModesPosition: PaymentMode[];
  enableDeleteCard: boolean;
  /** Cards that are not accepted: the bank's name by the first digits of the card number. */
  unsupportedCardBins: { bin: string; bank: string }[];
  tokenization?: TokenizationConfig;
}

/** Which amounts add cash suggests after an amount in `range`, such as 300, 500 and 2000 after 250. Null: none. */
export interface PackAmountRow {
  /** From the first amount up to, but excluding, the second. */
  range: [low: number, high: number];
  /** The first suggestion (300) is the next multiple of this. */
  multiple: number | null;
  /** The second suggestion (500) is higher than the first by this. */
  secondLastDelta: number | null;
  /** The last suggestion (2000), or several. */
  lastValue: number | number[] | null;
}

export interface AddCashAmountConfig {
  maxAmount: number;
  packAmountConfig: PackAmountRow[];
}

interface ResponsibleGamingCard {
  title: string;
  description: string;
  extraPoints?: string[];
  url?: string;
}

interface AddCashLimit {
  minLimit: number;
  maxLimit: number;
  placeHolderText: string;
  minErrorMessage: string;
  maxErrorMessage: string;
  limitReachedMessage: string;
}

export interface ResponsibleGamingConfig {
  responsibleGamingCardInfo: Record<'ADD_CASH' | 'TIME_LIMIT' | 'LEARN_MORE', ResponsibleGamingCard[]>;
  timeLimit: {
    /** In hours per day. */
    options: number[];
    limitReachedMessage: string;
    successToastMessage: string;
    clearLimitToastMessage: string;
  };
  addCashLimit: {
    daily: AddCashLimit;
    monthly: AddCashLimit;
    successToastMessage: { daily: string; monthly: string; dailyAndMonthly: string; noLimit: string };
  };
}

/** What both players get when an invited friend has played enough. IC is instant cash, VOD discount credits. */
export interface ReferralRule {
  name: string;
  /** What the friend has to spend on cash games. */
  target: number;
  referrerBonus: number;
  referrerIC: number;
  referrerDeposit: number;
  referrerVOD?: number;
  refereeBonus: number;
  refereeIC: number;
  refereeDeposit: number;
  refereeVOD?: number;
}

export interface ReferralConfig {
  /** How many days after signing up the friend's games still earn rewards. */
  expiry: number;
  /** Shows `expiryDate` instead of the number of days. */
  showExpiryDate?: boolean;
  expiryDate?: string;
  /** What the inviter can earn with one friend. */
  maxWin: number;
  social: { title: string; desc: string };
  howItWorks: string[];
  rules?: ReferralRule[];
  rewardsDetail?: { header: string; tnc: string; iconText: string; rules: { header?: string; point: string }[] };
  note?: { text: string; linkText: string; link: string };
}

/** The filters of the game history, by tab id. */
export type MyGamesDropdown = Record<string, { label: string; value: number }[]>;

interface PolicyUpdatesSettings {
  popup_enabled: boolean;
  /** The popup is postponed while the user is on one of these routes. */
  popup_restricted_routes: string[];
  /** How often to check the route, in milliseconds. */
  interval_wait_time: number;
  /** If the consent can't be sent, the user must try again this often before the app ignores the failure. */
  num_of_accept_retry: number;
}

/** By app type, with "default" for all others. */
export type PolicyUpdatesConfig = { default: PolicyUpdatesSettings } & Partial<Record<string, PolicyUpdatesSettings>>;

export interface WithdrawConfig {
  paymentMethods: { paytm: boolean; bankAccount: boolean; upiHandle: boolean };
  /** The smallest amount of a withdrawal, in rupees. */
  withdrawalLimit: number;
  maxAccounts: { bank: number; upi: number };
  upiNewTag: boolean;
  paytmWarning: {
    shouldShow: boolean;
    title: string;
    description: string;
    warningMessage: string;
    addBankButton: string;
    withdrawButton: string;
  };
  withdrawlHowItWorks: { title: string; list: string[] }[];
  enableWithdrawDetails: boolean;
  remarks: Record<
    | 'delay'
    | 'delay1hr'
    | 'delay24hr'
    | 'delay48hr'
    | 'delay72hr'
    | 'failed'
    | 'cancelled'
    | 'success'
    | 'pendingBank'
    | 'superfastMsg',
    string
  >;
  tdsUnrefundableText?: string;
  withdrawalFeeInfo?: string;
  withdrawalTdsPolicyLink?: string;
  /** Whether the offers to withdraw without TDS show their details from the start. */
  expandOfferCards?: boolean;
}

interface OptionalText {
  shouldShow: boolean;
  title: string;
  desc?: string;
}

export interface TdsBlockModal {
  shouldShow: boolean;
  title: string;
  description: string[];
  /** Replaces the "%s" in the description. */
  descriptionListReplaceText: string;
  showVideo: boolean;
  videoText: string;
  imageUrl: string;
}

export interface TdsBreakdownRow {
  title: string;
  subtitle?: string;
  subtitle1?: string;
  description?: string;
  /** An expression in which letters stand for rows, joined by "+" and "-". */
  formula?: string;
  dividerDown?: boolean;
  bold?: boolean;
  medium?: boolean;
  valueColor?: string;
  bgColor?: string;
  /** Brightens the subtitles and the description. */
  highlightSubtitle?: boolean;
}

type TdsBreakdownKey =
  | 'totalWithdrawals'
  | 'currentBalance'
  | 'yearEndBalance'
  | 'totalDeposits'
  | 'startYearBalance'
  | 'netWinnings'
  | 'totalTdsLiability'
  | 'tdsAlreadyPaid'
  | 'tdsToBeDeducted'
  | 'tdsDeducted'
  | 'refund'
  | 'nextYearStartBalance';

export type TdsBreakdownSection = {
  title: string;
  subtitle: string;
  desc: string;
  topInfo?: string;
  bottomText: string;
  bottomText1?: string;
  /** The last line of the table. */
  footerText?: string;
  /** The rows to show. Each displays the server's amount of the same name. */
  order: TdsBreakdownKey[];
} & Partial<Record<TdsBreakdownKey, TdsBreakdownRow>>;

/** "pre" applies until the year-end tax has been deducted, "post" after that, "refund" if too much was paid. */
export interface WalletTdsConfig {
  addCashBlockModal: TdsBlockModal;
  gameBlockModal: TdsBlockModal;
  withdrawBlockModal: TdsBlockModal;
  withdrawTDSUpdateModal: {
    shouldShow: boolean;
    title: string;
    description: string;
    showVideo: boolean;
    videoText: string;
  };
  tdsInfoBox: { shouldShow: boolean } & Record<'pre' | 'post' | 'refund', { title: string; desc: string }>;
  /** `interval` is in days. */
  lobbyModal: { interval: number } & Record<'pre' | 'post' | 'refund', OptionalText>;
  videoBanner: OptionalText;
  rewardInfo: { title: string; subtitle: string };
  showTdsPolicyDetailsVideo: boolean;
  /** By the English name of the language. */
  tdsPolicyDetails: Record<string, { thumbnail: string; videoUrl: string; title: string; info: string[] }>;
  tdsBreakdown: Record<'pre' | 'post' | 'refund', TdsBreakdownSection>;
}

interface Label {
  title: string;
  description?: string;
}

export interface TdsConfig {
  taxBreakdown: Record<
    'withdrawRunningTotal' | 'addCashRunningTotal' | 'netWinnings' | 'tdsNetWinnings' | 'tdsDeducted',
    Label
  > & {
    withdrawAmount: Label;
    tdsApplicable: Label & { descriptionWithdrawAmount: string; descriptionPendingAmount: string };
    disclaimer: string;
  };
  transactionSummary: Record<'withdrawAmount' | 'tdsApplicable' | 'amountToCredit' | 'refundAmount', Label>;
  certificate: { refundPrompt: { heading: string; description: string } };
  /** In milliseconds since 1970. */
  tdsPolicyChangeDate: number;
  tdsRefund: string;
  taxFreeAmount: { promptText: string; noTdsPopupHeading: string; noTdsPopupDescription: string };
  tdsPolicyBox: { msg: string; imgURI: string };
  showTdsCertificates?: boolean;
}

export interface TransactionConfigs {
  /** `id` is the number of months. */
  txn_download_duration: { id: number; text: string }[];
}

export interface TransactionTab {
  key: string;
  value: number;
  title: string;
  filters: { label: string; value: number }[];
  disabled: boolean;
}

export interface TransactionTabConfigs {
  transaction_tabs: TransactionTab[];
}

/** A small animated image that opens stories (pictures shown one after another) or a video. */
export interface StoryTile {
  /** URL of an animated image. */
  tile: string;
  stories: string[];
  onClick: 'story' | 'video';
  /** A key of `VideoCommsConfig.videos`. */
  videoId: string;
  visibleToAll?: boolean;
  /** The marketing groups that see the tile if it is not visible to all. */
  activeSegments?: string[];
  /** Not per session: after so many closings, the tile stays hidden at later starts, until the user signs out. */
  maxViewPerSession?: number | null;
  /** In the formats "25/12/2024" and "18:30:00". */
  timings?: { startDate: string; endDate: string; startTime: string; endTime: string };
}

export interface GifStoriesConfig {
  /** By the name of the tile, such as "gameLobby". */
  enable: Record<string, boolean>;
  /** The tile shown in the game lobby. */
  gameLobby: StoryTile;
}

export interface ExplainerVideo {
  /** The id on the video site, by language. */
  videoIds: Record<string, string>;
  enabled: boolean;
  thumbnail: string;
  title: string;
  body: string;
  tags: string[];
}

export interface VideoCommsConfig {
  /** Each language's name in its own script. */
  languages: Record<string, string>;
  languagesOrder: string[];
  videos: Record<string, ExplainerVideo>;
}

export interface AddCashOfferDetailsConfig {
  /** "vod" is for the discount credits that a deposit earns, "vod2" for extra ones from an offer. */
  tableHeaders: Record<'add_cash' | 'vod' | 'vod2', string>;
  title: Record<'default' | 'extraOffer', string>;
  subTitle: Record<'default' | 'extraOffer', string>;
}

/** How the free edition advertises the cash edition. */
export interface AppUpgradeConfig {
  showAd: boolean;
  showTournamentAd: boolean;
  showWalletAd: boolean;
  showReferralAd: boolean;
  /** An ad opens the update screen instead of `cashAppLink`. */
  enableRedirection: boolean;
  cashAppLink: string;
  /** Links shared from the free edition offer the cash edition for installation. */
  toPaidAppRedirection: boolean;
  adHeading1: string;
  adHeading2: string;
  adSubHeading: string;
  heading: string;
  subheading: string;
  features: string[];
  downloadButton: string;
  installButton: string;
  launchButton: string;
  appId: string;
  apkAndHashDownloadUrls: Record<'_32Bit' | '_64Bit', { apk: string; hash: string }>;
}

/** The fields that are copied to the settings in the store, and those that are read from here directly. */
export interface AppConfig extends AppConfigRecord {
  /**
   * If false, all records come from the file that `RemoteConfigService` loads, not from the configuration service. Only
   * counts in that file: the service's copy is ignored.
   */
  isConfigVantorEnabled?: boolean;
  offerPacksCount?: number;
  inAppReviewRolloutPercent?: number;
}

export interface AppContent extends AppContentRecord {
  minAmountErrorMsg?: string;
}

export interface ConfigRecords {
  app_config: AppConfig;
  app_content: AppContent;
  payment_config_new: PaymentConfig;
  add_cash_new_amount_config: AddCashAmountConfig;
  responsible_gaming_config: ResponsibleGamingConfig;
  referral_config: ReferralConfig;
  /** Replaces `referral_config` for players whose rewards are discount credits. */
  referral_config_new_wallet: ReferralConfig;
  mygames_dropdown: MyGamesDropdown;
  policyUpdatesPlatform_config: PolicyUpdatesConfig;
  withdraw_config: WithdrawConfig;
  wallet_tds_config: WalletTdsConfig;
  tds_config: TdsConfig;
  transaction_configs: TransactionConfigs;
  transactionTab_configs: TransactionTabConfigs;
  gif_stories_config: GifStoriesConfig;
  videoComms_config: VideoCommsConfig;
  add_cash_offer_details_config: AddCashOfferDetailsConfig;
  app_upgrade_config: AppUpgradeConfig;
}
