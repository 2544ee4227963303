import type { AppConfigRecord, AppContentRecord } from '../settings/settingsResults';

/**
 * What the platform's configuration records hold. Amounts are in rupees. "%s" in a text is filled by its reader.
 */

export interface PaymentOption {
  paymentMethod: string;
  displayName: string;
  disabled: boolean;
  display: boolean;
  msg: string;
  color?: string;
  OS?: string[];
  /** The payment app's Android package. */
  pkgId?: string;
  /** The payment app's link scheme on iOS. */
  iOSPkgId?: string;
  maxAmountLimit?: number;
  showUnderOtherWallets?: boolean;
  offer?: string;
  imgUrl?: string;
  /** On the phone, but in no configuration: the app has added it. */
  unknown?: boolean;
}

export interface BankOption {
  /** "NB_" and the bank's code. */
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

/** How a new card is asked to be kept. */
export interface TokenizationConfig {
  showPopup?: boolean;
  addNewCardMsg?: string;
  savedCardMsg?: string;
  popup?: { titleWithBonus?: string; titleWithoutBonus?: string; subTitle?: string; description?: string[] };
}

export interface PaymentConfig extends Record<'CARD' | 'WALLET', PaymentGroup> {
  /** "local" marks the built-in record. */
  configSource?: string;
  /** `allOptions` are the ones listed: the apps, and one for any UPI id. */
  UPI: PaymentGroup & { allOptions: PaymentOption[] };
  NETBANKING: PaymentGroup & { recommendedBanks: BankOption[]; allBanks: BankOption[] };
  defaultAmount: number;
  minAddCashLimit: number;
  /** A missing amount is raised to this much at least. */
  minDeltaAmountLimit: number;
  minAmountErrorMsg: string;
  maxAmountLimitErrorMsg: string;
  enableModeSpecificMinAmount: boolean;
  paymentModeSpecificAmount: Record<PaymentMode, number>;
  paymentModesPosition: PaymentMode[];
  enableDeleteCard: boolean;
  /** Refused cards: the bank's name by the beginning of the number. */
  unsupportedCardBins: { bin: string; bank: string }[];
  tokenization?: TokenizationConfig;
}

export interface PackAmountRow {
  /** From the first amount up to, not including, the second. */
  range: [low: number, high: number];
  multiple: number | null;
  secondLastDelta: number | null;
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
    /** Hours a day. */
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

export interface ReferralRule {
  name: string;
  /** Worth of the cash games that the friend has to play. */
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
  /** Days. */
  expiry: number;
  /** `expiryDate` is told in place of the days. */
  showExpiryDate?: boolean;
  expiryDate?: string;
  maxWin: number;
  social: { title: string; desc: string };
  howItWorks: string[];
  rules?: ReferralRule[];
  rewardsDetail?: { header: string; tnc: string; iconText: string; rules: { header?: string; point: string }[] };
  note?: { text: string; linkText: string; link: string };
}

/** Filters of the game history by the tab's id. */
export type MyGamesDropdown = Record<string, { label: string; value: number }[]>;

interface PolicyUpdatesSettings {
  popup_enabled: boolean;
  /** While the user is on one of these routes, the popup waits. */
  popup_restricted_routes: string[];
  /** Milliseconds between two looks at the route. */
  interval_wait_time: number;
  num_of_accept_retry: number;
}

/** By app type; "default" for the others. */
export type PolicyUpdatesConfig = { default: PolicyUpdatesSettings } & Partial<Record<string, PolicyUpdatesSettings>>;

export interface WithdrawConfig {
  paymentMethods: { paytm: boolean; bankAccount: boolean; upiHandle: boolean };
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
  expandOfferCards?: boolean;
}

interface SwitchedText {
  shouldShow: boolean;
  title: string;
  desc?: string;
}

export interface TdsBlockModal {
  shouldShow: boolean;
  title: string;
  description: string[];
  /** Fills the "%s" in the description. */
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
  /** Letters name rows, "+" and "-" join them. */
  formula?: string;
  dividerDown?: boolean;
  bold?: boolean;
  medium?: boolean;
  valueColor?: string;
  bgColor?: string;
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
  /** Closes the table. */
  footerText?: string;
  /** The rows shown. Each shows the field of the server's figures that it is named after. */
  order: TdsBreakdownKey[];
} & Partial<Record<TdsBreakdownKey, TdsBreakdownRow>>;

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
  lobbyModal: { interval: number } & Record<'pre' | 'post' | 'refund', SwitchedText>;
  videoBanner: SwitchedText;
  rewardInfo: { title: string; subtitle: string };
  showTdsPolicyDetailsVideo: boolean;
  /** By the language's English name. */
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
  /** Milliseconds since 1970. */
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

export interface StoryTile {
  /** Address of a moving picture. */
  tile: string;
  stories: string[];
  onClick: 'story' | 'video';
  /** A name in the videos' configuration. */
  videoId: string;
  visibleToAll?: boolean;
  activeSegments?: string[];
  /** How often it may be closed before it stays away. */
  maxViewPerSession?: number | null;
  /** "25/12/2024" and "18:30:00". */
  timings?: { startDate: string; endDate: string; startTime: string; endTime: string };
}

export interface GifStoriesConfig {
  enable: Record<string, boolean>;
  /** By the place that shows the tile. */
  gameLobby: StoryTile;
}

export interface ExplainerVideo {
  /** The video site's id by language. */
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
  tableHeaders: Record<'add_cash' | 'vod' | 'vod2', string>;
  title: Record<'default' | 'extraOffer', string>;
  subTitle: Record<'default' | 'extraOffer', string>;
}

/** How the free edition offers the cash edition. */
export interface AppUpgradeConfig {
  showAd: boolean;
  showTournamentAd: boolean;
  showWalletAd: boolean;
  showReferralAd: boolean;
  /** An advert opens the update screen, not `cashAppLink`. */
  enableRedirection: boolean;
  cashAppLink: string;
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

/** What the settings in the store take over, and what is read from here directly. */
export interface AppConfig extends AppConfigRecord {
  /** False makes the second source answer for all records; only that source's own word counts. */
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
