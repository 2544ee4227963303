/** The platform's dialogs. `openPlatformDialog` opens them; calls of `register…` say which component shows each. */
export const PlatformModalType = {
  NONE: 'NONE',
  POPUP_KYC: 'POPUP_KYC',
  /** The player must prove that a payment was theirs. */
  POPUP_PAYMENT_PROOF: 'POPUP_PAYMENT_PROOF',
  /** The player may not deposit, withdraw or play for money, or the chat is unavailable. Contains the support address. */
  BLOCKED_INFO: 'BLOCKED_INFO',
  /** Affiliates may not use the referral page. */
  BLOCKED_REFERRAL: 'BLOCKED_REFERRAL',
  /** This edition lacks a section of the platform. Never opened in this game. */
  ACCESS_DENIED: 'ACCESS_DENIED',
  /** Signing in or withdrawing is not possible in this edition, or the login is locked. */
  LOCKED_MODAL: 'LOCKED_MODAL',
  /** Never opened in this game, which has its own dialog for a low balance. */
  GAME_LOW_BALANCE: 'GAME_LOW_BALANCE',
  ADD_CASH_LIMIT_REACHED: 'ADD_CASH_LIMIT_REACHED',
  TIME_LIMIT_REACHED: 'TIME_LIMIT_REACHED',
  /** Offers to verify the player's home address at once. Only the key is misspelt, not the value. */
  INSTANT_ADDRESS_VERICATION: 'INSTANT_ADDRESS_VERIFICATION',
  /** The player's home address is in a state that bans cash games. */
  BANNED_ADDRESS_DOCUMENT: 'BANNED_ADDRESS_DOCUMENT',
  TDS_POLICY_INFO: 'TDS_POLICY_INFO',
  TDS_TAX_BREAKDOWN: 'TDS_TAX_BREAKDOWN',
  /** Explains a tax rule, or why no money can be moved while the year's tax is being deducted. */
  TDS_BLOCK_MODAL: 'TDS_BLOCK_MODAL',
  /** Explains up to which amount withdrawals are free of tax. */
  NO_TDS: 'NO_TDS',
  WITHDRAWAL_OPTIONS: 'WITHDRAWAL_OPTIONS',
  /** An update that the player can postpone: from an app store, and from our website (WEB). */
  FLEXIBLE_UPDATE: 'FLEXIBLE_UPDATE',
  WEB_SOFT_UPDATE: 'WEB_SOFT_UPDATE',
  SERVER_UPDATE_IOS: 'SERVER_UPDATE_IOS',
  SERVER_UPDATE_PLAYSTORE: 'SERVER_UPDATE_PLAYSTORE',
  SERVER_UPDATE_WEB: 'SERVER_UPDATE_WEB',
  PROFILE_STATS: 'PROFILE_STATS',
  MISSION_CLAIM_SUCCESS: 'MISSION_CLAIM_SUCCESS',
  CALENDAR_EVENT_REMINDER: 'CALENDAR_EVENT_REMINDER',
  SETTLEMENT_DOWNLOAD: 'SETTLEMENT_DOWNLOAD',
  /** The form to report a problem with a game. */
  HELP: 'HELP',
  VIDEO_PLAYER: 'VIDEO_PLAYER',

  // The names below must stay, but have no component. The game has its own dialogs for some of them.
  LOW_BALANCE: 'LOW_BALANCE',
  HOW_TO_PLAY_V2: 'HOW_TO_PLAY_V2',
  TOURNAMENT_HOW_TO_PLAY: 'TOURNAMENT_HOW_TO_PLAY',
  ASSET_DOWNLOAD: 'ASSET_DOWNLOAD',
  CONTEST_SUCCESS: 'CONTEST_SUCCESS',
  SHARE_CONTEST_DETAILS: 'SHARE_CONTEST_DETAILS',
  CALENDAR_REMINDER: 'CALENDAR_REMINDER',
  MORE: 'MORE',
  TIMED_TABLE_DETAIL: 'TIMED_TABLE_DETAIL',
  CANCEL_SEARCH: 'CANCEL_SEARCH',
  SEARCH_TIMEOUT: 'SEARCH_TIMEOUT',
  UNITY_RECON: 'UNITY_RECON',
  VERIFY_KYC: 'VERIFY_KYC',
  USER_LOCATION_CHECK: 'USER_LOCATION_CHECK',
  NAVIGATION_DRAWER: 'NAVIGATION_DRAWER',
  LOBBY_ACTIVATION: 'LOBBY_ACTIVATION',
  SET_PREFERRED_GAME: 'SET_PREFERRED_GAME',
  COACHMARK_ALL_GAMES: 'COACHMARK_ALL_GAMES',
  EXPERT_COACHMARK: 'EXPERT_COACHMARK',
  ON_GOING_GAME_ALERT: 'ON_GOING_GAME_ALERT',
  VERIFY_PAN_NUMBER: 'VERIFY_PAN_NUMBER',
  VERIFY_PAN_DOB: 'VERIFY_PAN_DOB',
  DEADLINE_PASSED_MODAL: 'DEADLINE_PASSED_MODAL',
  TOURNAMENT_BYE: 'TOURNAMENT_BYE',
  VERIFY_KYC_PROMPT: 'VERIFY_KYC_PROMPT',
  ADD_CASH_LIMIT: 'ADD_CASH_LIMIT',
  GST_INFO: 'GST_INFO',
  DC_INFO: 'DC_INFO',
} as const;
export type PlatformModalType = (typeof PlatformModalType)[keyof typeof PlatformModalType];

declare global {
  /**
   * The data that each dialog is opened with. Features declare this where they register the dialog; the others accept
   * any data.
   */
  interface PlatformDialogs extends Record<PlatformModalType, object | undefined> {}
}
