/** Balances in rupees, possibly with paise. Many overlap: the two kinds of wallet group the same money differently. */
export interface Balances {
  totalBalance: number;
  /** Deposits, game balance and winnings. */
  cashBalance: number;
  /** Can pay only part of an entry fee. */
  bonusBalance: number;
  /** Winnings. */
  withdrawableBalance: number;
  /** Deposits and game balance: the cash that cannot be withdrawn. */
  depositBalance: number;
  instantCash: number;
  pokerBalance: number;
  discountCreditBalance?: number;
  /** Winnings that were moved back into play, and instant cash if it can pay entry fees. */
  gameBalance?: number;
  /** In the GST wallet: everything that can pay entry fees. */
  totalBuyInBalance?: number;
  /** In the GST wallet: deposits and game balance. */
  playerGameBalance?: number;
  /** In the GST wallet: deposits alone. */
  addCashBalance?: number;
  /** The parts of the bonus and of the instant cash that will soon expire. */
  bnsExpng?: number;
  icExpng?: number;
}

export const BALANCES = [
  'totalBalance',
  'cashBalance',
  'bonusBalance',
  'withdrawableBalance',
  'depositBalance',
  'instantCash',
  'pokerBalance',
  'discountCreditBalance',
  'gameBalance',
  'totalBuyInBalance',
  'playerGameBalance',
  'addCashBalance',
  'bnsExpng',
  'icExpng',
] as const satisfies (keyof Balances)[];

export interface ProfileState extends Balances {
  /** Whether the balances are known. `useMoney` returns both. */
  moneyState: 'unknown' | 'failed' | 'known';
  id?: number;
  gamesPlayed: number;
  totalWins: number;
  firstName?: string;
  lastName?: string;
  displayName?: string;
  emailId?: string;
  /** A value of EMAIL_STATUS. */
  emailStatus?: number;
  isKycMissionAvailable?: boolean;
  isVipUser?: boolean;
  activeMissions?: number;
  mobileNumber?: string;
  /** A value of VERIFICATION_STATUS, or 0 if no PAN has been submitted. */
  panStatus?: number;
  /** A value of KYC_STATUS. `kycStatusCode` can be newer. */
  kycStatus?: string;
  /** A value of KYC_STATUS_CODE. */
  kycStatusCode?: number;
  isPokerPlayer?: boolean;
  isKycVerified?: boolean;
  address?: Record<string, unknown>;
  referralCode?: string | null;
  /** The picture's URL, or "" if the user has none or the request failed. Null until then. */
  profileImage?: string | null;
  /** The last request for the menu's user data has failed. Components that show some of it repeat the request. */
  hasHamburgerFailed: boolean;
  /** A name of INFLUENCER_STATUS, or "failed" if the request failed. Null until the server has responded. */
  influencerStatus?: string | null;
  /** Whether the user must complete KYC before withdrawing more. */
  withdrawLimitReached?: boolean;
  /** Whether the request for the user's group in an A/B test of add cash has ended. Add cash briefly waits for it. */
  fetchedAddCashExpData: boolean;

  // The remaining fields are currently unused.
  buyInLeft?: number;
  iswithdrawAllowed: number;
  isPowerUser?: boolean;
  isPhoneUpdated: boolean;
  isEmailUpdated: boolean;
  isEmailUpdatedFail?: boolean;
  kycStatusChanged: boolean;
  updateStatus?: number;
  status?: boolean;
  isApiFailed?: boolean;
  message?: string;
}

export const initialState: ProfileState = {
  moneyState: 'unknown',
  id: 0,
  totalBalance: 0,
  cashBalance: 0,
  bonusBalance: 0,
  withdrawableBalance: 0,
  depositBalance: 0,
  instantCash: 0,
  pokerBalance: 0,
  discountCreditBalance: 0,
  gameBalance: 0,
  totalBuyInBalance: 0,
  playerGameBalance: 0,
  addCashBalance: 0,
  bnsExpng: 0,
  icExpng: 0,
  gamesPlayed: 0,
  totalWins: 0,
  firstName: '',
  lastName: '',
  displayName: 'User',
  emailId: '',
  emailStatus: 0,
  isKycMissionAvailable: false,
  isVipUser: false,
  activeMissions: 0,
  mobileNumber: '',
  panStatus: 0,
  kycStatus: 'VERIFY',
  kycStatusCode: 0,
  isPokerPlayer: false,
  isKycVerified: false,
  address: {},
  buyInLeft: 0,
  iswithdrawAllowed: 1,
  isPowerUser: false,
  referralCode: null,
  profileImage: null,
  hasHamburgerFailed: false,
  influencerStatus: null,
  isPhoneUpdated: false,
  isEmailUpdated: false,
  withdrawLimitReached: false,
  kycStatusChanged: false,
  fetchedAddCashExpData: false,
};
