/** The categories of product-analytics events. Some are only used by other games of the platform. */
export const EventCategory = {
  APP_LIFECYCLE: 'APP_LIFECYCLE',
  AUTHENTICATION: 'AUTHENTICATION',
  ADD_CASH: 'ADD_CASH',
  WITHDRAWAL: 'WITHDRAWAL',
  KYC: 'KYC',
  REFERRAL: 'REFERRAL',
  GAMEPLAY: 'GAMEPLAY',
  CONTEST: 'CONTEST',
  TEAM_CREATION: 'TEAM_CREATION',
  GLOBAL: 'GLOBAL',
  /** Zave, the game of this app. */
  CASUAL: 'CASUAL',
  CASUAL_TOURNAMENT: 'CASUAL_TOURNAMENT',
  POKER: 'POKER',
  RUMMY: 'RUMMY',
  MISSIONS: 'MISSIONS',
  VIP_CALL_SUPPORT: 'VIP_CALL_SUPPORT',
  LOCATION: 'LOCATION',
  ADDRESS: 'ADDRESS',
  TRANSACTIONS: 'TRANSACTIONS',
  POLICY_UPDATES: 'POLICY_UPDATES',
  /** An update that the player can postpone. */
  FLEXIBLE_UPDATE: 'FLEXIBLE_UPDATE',
  /** An update that must be installed before the player can continue. */
  IMMEDIATE_UPDATE: 'IMMEDIATE_UPDATE',
  RESPONSIBLE_GAMING: 'RESPONSIBLE_GAMING',
  /** Everything else about updates. */
  APP_UPDATE: 'APP_UPDATE',
  /** The move from the free edition to the cash edition. */
  APP_UPGRADE: 'APP_UPGRADE',
  NOTIFICATION_PERMISSION: 'NOTIFICATION_PERMISSION',
  TDS_CERTIFICATES: 'TDS_CERTIFICATES',
  API_CALL: 'API_CALL',
  MODAL: 'MODAL',
  MY_WALLET: 'MY_WALLET',
  VIDEO_MODAL: 'VIDEO_MODAL',
  /** The animated tile that floats over some screens, and opens stories or a video. */
  GIF_TILE: 'GIF_TILE',
  OFFER_BANNER: 'OFFER_BANNER',
  /** Updates of the JavaScript bundle without the store. */
  CODEPUSH: 'CODEPUSH',
  CONFIG_VANTOR: 'CONFIG_VANTOR',
  IN_APP_REVIEW: 'IN_APP_REVIEW',
  WALLET_TDS: 'WALLET_TDS',
} as const;
export type EventCategoryName = keyof typeof EventCategory;
