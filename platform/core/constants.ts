/** Names and codes shared with the platform's servers, analytics and stored records. Some are for its other games. */

export const APP_TYPE = { RUMMY: 'RUMMY', POKER: 'POKER', CASUAL: 'CASUAL', FANTASY: 'FANTASY' } as const;
export type AppType = keyof typeof APP_TYPE;

/** Whether a user is signed in after the app has started. */
export enum SESSION_STATUS {
  success = 1,
  sessionExpired = 2,
  userLoggedOut = 3,
  /** The server could not be asked, or gave no clear answer. */
  externalError = 4,
}

export enum ERROR_CODE {
  /** Nobody can sign in with this phone number, until support unlocks it. */
  loginLocked = 103,
}

export const TRUECALLER_ERROR = {
  notUsable: 'TRUECALLER_NOT_USABLE',
  userDenied: 'ERROR_TYPE_USER_DENIED',
  other: 'ERROR_TYPE_NULL',
} as const;

export const VERIFICATION_CHANNELS = { mobile: '2', email: '3' } as const;

export const AMOUNT_FORMAT_TYPE = {
  NUMBER_TO_WORDS: 'NUMBER_TO_WORDS',
  COMMA_SEPARATED_NUMBERS: 'COMMA_SEPARATED_NUMBERS',
} as const;
export type AmountFormatType = keyof typeof AMOUNT_FORMAT_TYPE;

export const EMAIL_STATUS = { unknown: 0, notVerfied: 1, verified: 2 } as const;

export const INFLUENCER_STATUS = {
  PENDING: 'PENDING',
  /** Has never applied. */
  ABSENT: 'ABSENT',
  ACCEPTED: 'ACCEPTED',
  /** Was accepted, but no longer earns money. */
  DISABLED: 'DISABLED',
  /** Approved, but doesn't earn money yet. */
  INACTIVE: 'INACTIVE',
} as const;

/** The identity check as the app shows it. `getKycStatus` converts the server's codes. */
export const KYC_STATUS = {
  COMPLETED: 'VERIFIED',
  /** Not begun. */
  VERIFY: 'VERIFY',
  REVERIFY: 'REJECTED',
  PENDING: 'PENDING',
} as const;
export type KycStatus = (typeof KYC_STATUS)[keyof typeof KYC_STATUS];

export const KYC_STATUS_CODE = { NOT_DONE: 0, PENDING: 2, COMPLETED: 4, REJECTED: 5 } as const;

/** The kind of a message on screen, which sets its colour. */
export const MessageType = { INFO: 'Info', SUCCESS: 'Success', WARNING: 'Warning', DANGER: 'Danger' } as const;

export const WITHDRAW_TRANSACTION_STATUS = {
  New: 'Initiated',
  Processing: 'Bank processing',
  Successful: 'Successful',
  Failed: 'Failed',
} as const;
export type WithdrawTransactionStatus = (typeof WITHDRAW_TRANSACTION_STATUS)[keyof typeof WITHDRAW_TRANSACTION_STATUS];

export const rupeeSymbol = '₹';

/**
 * What led the player to the deposit screen, for analytics. Some reports expect a space in the name. Currently, only
 * `WALLET` and `MYWALLET` are used.
 */
export const CLEVERTAP_ADD_CASH_SOURCE = {
  WALLET: 'WALLET_POPUP',
  CONFIRMATION_POPUP: 'CONFIRMATION_POPUP',
  PROFILE: 'PROFILE',
  QUIZPOPUP: 'QUIZPOPUP',
  SELECT_TEAM: 'SELECT_TEAM',
  POKER_WALLET: 'POKER WALLET',
  POKER_INSUFFICIENT_BALANCE: 'POKER INSUFFICIENT',
  POKER_BANNER: 'POKER_BANNER',
  RUMMY_INSUFFICIENT_BALANCE: 'RUMMY INSUFFICIENT',
  CASUAL_GAME_INSUFFICIENT_BALANCE: 'CASUAL_GAME_INSUFFICIENT_BALANCE',
  RUMMY_BANNER: 'RUMMY_BANNER',
  MYWALLET: 'MYWALLET',
  TYPE_RECOMENDED: 'TYPE_RECOMENDED',
  TYPE_ENTERED: 'TYPE_ENTERED',
  EXPRESS_CONTEST: 'EXPRESS_CONTEST',
  FANTASY: 'FANTASY',
} as const;

export const ONE_DAY_IN_MILLISEC = 86_400_000;

/** The app's package id is appended. */
export const BASE_PLAYSOTRE_LINK = 'market://details?id=';

export const BACK_BUTTON_HIT_SLOP = { top: 20, left: 20, right: 20, bottom: 20 } as const;

export const SPORT_TYPES: Readonly<Record<number, string>> = {
  1: 'CRICKET',
  2: 'FOOTBALL',
  3: 'KABADDI',
  4: 'QUIZ',
  5: 'RUMMY',
  6: 'POKER',
};

/** The limits that players can set for themselves. */
export const RESPONSIBLE_GAMING = {
  BREACH_TYPE: {
    DAILY_TIME: 'Daily Time',
    DAILY_ADD_CASH: 'Daily Add Cash',
    MONTHLY_ADD_CASH: 'Monthly Add Cash',
  },
  LIMIT_TYPE: { ADD_CASH: 'ADD_CASH', TIME_LIMIT: 'TIME_LIMIT' },
} as const;

export const HeaderType = {
  VELLION_HEADER: 'VELLION_HEADER',
  DEFAULT_HEADER: 'DEFAULT_HEADER',
  NONE: 'NONE',
} as const;

/** Where an invitation is shared. NORMAL: the phone's share sheet. */
export const SHARE_TYPE = {
  WHATSAPP: 'WHATSAPP',
  TELEGRAM: 'TELEGRAM',
  YOUTUBE: 'YOUTUBE',
  MESSENGER: 'MESSENGER',
  FACEBOOK: 'FACEBOOK',
  NORMAL: 'NORMAL',
} as const;

/** Appended to a referral link, so that analytics shows where it was shared. */
export const REFERRAL_SOURCE = {
  REFERRAL: '&source=referral',
  VELLION: '&source=vellion',
  MISSIONS: '&source=missions',
  MY_GAMES: '&source=myGames',
  PROFILE: '&source=profile',
} as const;

export const SHARE_PACKAGE_NAMES = {
  WHATSAPP: 'com.whatsapp',
  TELEGRAM: 'org.telegram.messenger',
  FACEBOOK: 'com.facebook.katana',
  FB_LITE: 'com.facebook.lite',
  MESSENGER: 'com.facebook.orca',
  MESSENGER_LITE: 'com.facebook.mlite',
} as const;

/** Links that open another app with a message. "%s" is replaced by the URL-encoded text. */
export const SHARE_LINK = {
  WHATSAPP: 'whatsapp://send?text=%s',
  TELEGRAM: 'tg://share?text=%s',
} as const;

/** What is blocked until the player has proved that a payment was theirs. */
export const PaymentProofPopupType = {
  ADD_CASH_BLOCKED: 'addCashBlocked',
  JOIN_CONTEST_BLOCKED: 'joinContestBlocked',
  WITHDRAW_BLOCKED: 'withdrawBlocked',
  PAID_GAMES_BLOCKED: 'paidGamesBlocked',
} as const;
