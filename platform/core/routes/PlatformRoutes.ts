interface PlatformRoute {
  /** The screen's name in the navigator, also in browsers. */
  mobileRoute: string;
  /** Currently unused. */
  webRoute?: `/${string}`;
}

type Routes = Record<string, PlatformRoute>;

export const LoginRoutes = {
  LOGIN: { mobileRoute: 'Login', webRoute: '/login' },
  OTP: { mobileRoute: 'OTPVerification' },
  REFERRAL_CODE: { mobileRoute: 'ReferralCode' },
} as const satisfies Routes;

/** The list of offers. */
export const EarnCashRoutes = {
  EARN_CASH: { mobileRoute: 'EarnCash' },
} as const satisfies Routes;

export const MissionRoutes = {
  MISSIONS: { mobileRoute: 'Missions', webRoute: '/missions' },
  MISSION_DETAILS: { mobileRoute: 'MissionDetails' },
} as const satisfies Routes;

export const KycRoutes = {
  KYC_UPDATE: { mobileRoute: 'KycUpdate' },
  PAN_RECHECK: { mobileRoute: 'PanRecheck' },
  BANK_VERIFY: { mobileRoute: 'BankVerify' },
  PAN_DETAILS: { mobileRoute: 'PanDetails' },
  UPLOAD_DOCUMENT: { mobileRoute: 'UploadDocument' },
  VERIFICATION_SUCCESS: { mobileRoute: 'VERIFICATION_SUCCESS' },
} as const satisfies Routes;

export const addressRoutes = {
  ADDRESS_VERIFICATION: { mobileRoute: 'AddressVerification' },
  VOTER_ID_VERIFICATION: { mobileRoute: 'VoterIdVerification' },
  VERIFY_VOTER_DETAILS: { mobileRoute: 'VerifyVoterDetails' },
  STATE_SELECTION: { mobileRoute: 'StateSelection' },
  AADHAR_VERIFICATION: { mobileRoute: 'AadharVerification' },
  ADDRESS_VERIFICATION_STATUS: { mobileRoute: 'VerificationStatus' },
  INSTANT_VERIFICTION_METHODS: { mobileRoute: 'InstantVerificationMethods' },
  INSTANT_VERIFICATION_SUCCESS: { mobileRoute: 'InstantVerificationSuccess' },
} as const satisfies Routes;

export const WithdrawCashRoutes = {
  WITHDRAW_CASH: { mobileRoute: 'WithdrawCash' },
  WITHDRAWAL_CONFIRMATION: { mobileRoute: 'withdrawalconfirmation' },
  WITHDRAWAL_CONFIRMATION_GST: { mobileRoute: 'withdrawalconfirmationgst' },
  /** Adds a bank account to withdraw to. The one for KYC is `BANK_VERIFY`. */
  BANK_VERIFICATION: { mobileRoute: 'BankVerification' },
  UPI_VERIFICATION: { mobileRoute: 'UpiVerification' },
  WITHDRAW_OFFER: { mobileRoute: 'WithdrawOffer' },
} as const satisfies Routes;

export const ProfileRoutes = {
  MY_PROFILE: { mobileRoute: 'MyProfile' },
  UPDATE_PROFILE: { mobileRoute: 'UpdateProfile' },
  ADD_MAIL: { mobileRoute: 'AddEmail' },
  LANGUAGE_CHANGE: { mobileRoute: 'LanguageSelection' },
} as const satisfies Routes;

export const VellionRoutes = {
  BECOME_AN_INFLUENCER: { mobileRoute: 'BecomeAnInfluencer' },
  SUBMIT_PROFILE: { mobileRoute: 'SubmitProfile' },
  VELLION_HOME: { mobileRoute: 'VellionHome' },
  PERSONAL_DETAILS: { mobileRoute: 'PersonalDetails' },
  LIFETIME_SETTLEMENT: { mobileRoute: 'LifetimeSettlement' },
  MATCH_SETTLEMENTS: { mobileRoute: 'MatchSettlements' },
  SETTLEMENT_DETAILS: { mobileRoute: 'SettlementDetails' },
} as const satisfies Routes;

export const ReferralRoutes = {
  INVITATION: { mobileRoute: 'InviteFriends' },
} as const satisfies Routes;

export const WalletRoutes = {
  MY_WALLET: { mobileRoute: 'MyWallet' },
} as const satisfies Routes;

export const MyGamesRoutes = {
  MY_GAMES: { mobileRoute: 'MyGames' },
  MY_GAMES_DETAILS: { mobileRoute: 'MyGamesDetails' },
} as const satisfies Routes;

/** With the classic wallet, or if the player was short of money for a game, ADD_CASH itself shows the receipt. */
export const AddCashRoutes = {
  ADD_CASH: { mobileRoute: 'AddCash', webRoute: '/payment' },
  ADD_CASH_SUCCESS: { mobileRoute: 'AddCashSuccess', webRoute: '/addcashsuccess' },
} as const satisfies Routes;

export const ResponsibleGamingRoutes = {
  RESPONSIBLE_GAMING: { mobileRoute: 'ResponsibleGaming' },
} as const satisfies Routes;

export const RedeemBonusRoute = {
  REDEEM_BONUS: { mobileRoute: 'RedeemBonus' },
} as const satisfies Routes;

export const GuideRoute = {
  GUIDE: { mobileRoute: 'Guide' },
} as const satisfies Routes;

export const CallSupportRoute = {
  CALL_SUPPORT: { mobileRoute: 'VIPCallSupport' },
} as const satisfies Routes;

export const BannerRoutes = {
  IN_APP_INFO_SCREEN: { mobileRoute: 'InAppInfoScreen' },
} as const satisfies Routes;

export const TdsRoute = {
  TDS_CERTIFICATE: { mobileRoute: 'TdsCertificate' },
  TDS_TRANSACTION_DETAILS: { mobileRoute: 'TdsTransactionDetails' },
  TDS_CERTIFICATE_REPORTS: { mobileRoute: 'TdsCertificateReports' },
  TDS_BREAKDOWN: { mobileRoute: 'TdsBreakdown' },
} as const satisfies Routes;

export const TransactionsRoute = {
  /** The older history, which opens from ALL_TRANSACTIONS. */
  ALL_TRANSACTIONS_OLD: { mobileRoute: 'AllTransactionsOld' },
  WITHDRAWAL_DETAILS: { mobileRoute: 'WithdrawalDetails' },
  ALL_TRANSACTIONS: { mobileRoute: 'AllTransactions' },
  TRANSACTION_DETAILS: { mobileRoute: 'TransactionDetails' },
  TRANSACTION_REPORTS: { mobileRoute: 'TransactionReports' },
} as const satisfies Routes;

export const AppUpdateRoutes = {
  APP_UPDATE: { mobileRoute: 'AppUpdate' },
  IMMEDIATE_INAPP_UPDATE: { mobileRoute: 'immediateinappupdate' },
} as const satisfies Routes;

/** Full-screen pictures that open from an animated tile in the lobby. */
export const StoryRoutes = {
  STORY_SCREEN: { mobileRoute: 'StoryScreen' },
} as const satisfies Routes;

/** All platform screens, for code that navigates to them. */
export const PlatformRoutes = {
  ...LoginRoutes,
  ...EarnCashRoutes,
  ...MissionRoutes,
  ...KycRoutes,
  ...addressRoutes,
  ...WithdrawCashRoutes,
  ...ProfileRoutes,
  ...VellionRoutes,
  ...ReferralRoutes,
  ...WalletRoutes,
  ...MyGamesRoutes,
  ...AddCashRoutes,
  ...ResponsibleGamingRoutes,
  ...RedeemBonusRoute,
  ...GuideRoute,
  ...CallSupportRoute,
  ...BannerRoutes,
  ...TdsRoute,
  ...TransactionsRoute,
  ...AppUpdateRoutes,
  ...StoryRoutes,
} as const;

/** Currently unused. */
export const AppRoutes = {
  ADD_CASH: { mobileRoute: 'AddCash' },
  KYC_UPDATE: { mobileRoute: 'KycUpdate' },
  REFERRAL: { mobileRoute: 'referral' },
  INVITATION: { mobileRoute: 'InviteFriends' },
  ADDRESS_VERIFICATION: { mobileRoute: 'AddressVerification' },
  RUMMY_LOBBY: { mobileRoute: 'RummyGameLobby' },
} as const satisfies Routes;

type PlatformScreen = (typeof PlatformRoutes)[keyof typeof PlatformRoutes]['mobileRoute'];

declare global {
  namespace ReactNavigation {
    /**
     * All screens with their parameters. A feature declares its own in its `routes.ts`; an undeclared screen accepts
     * any parameters.
     */
    interface RootParamList extends Record<PlatformScreen, object | undefined> {}
  }
}
