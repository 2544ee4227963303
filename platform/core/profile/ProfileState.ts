/** Balances in rupees, possibly with paise, as last reported by the server. */
export interface Balances {
  totalBalance: number;
  cashBalance: number;
  /** Can pay only part of a buy-in. */
  bonusBalance: number;
  /** Winnings. */
  withdrawableBalance: number;
  /** Deposited cash: for playing only, cannot be withdrawn. */
  depositBalance: number;
  /** "Extra cash": for playing only, cannot be withdrawn. */
  instantCash: number;
  pokerBalance: number;
  discountCreditBalance?: number;
  gameBalance?: number;
  totalBuyInBalance?: number;
  playerGameBalance?: number;
  addCashBalance?: number;
  /** The amounts about to expire. */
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
  /** Whether the balances are known. Screens read them with `useMoney`. */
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
  panStatus?: number;
  kycStatus?: string;
  /** A value of KYC_STATUS_CODE. */
  kycStatusCode?: number;
  isPokerPlayer?: boolean;
  isKycVerified?: boolean;
  address?: Record<string, unknown>;
  buyInLeft?: number;
  iswithdrawAllowed: number;
  isPowerUser?: boolean;
  referralCode?: string | null;
  /** The picture's URL, or "" if the user has none. Null until the server has responded. */
  profileImage?: string | null;
  /** The last request for the menu's user data has failed. Components that show some of the data repeat it. */
  hasHamburgerFailed: boolean;
  /** A name of INFLUENCER_STATUS, or "failed" if the request failed. Null until the server has responded. */
  influencerStatus?: string | null;
  isPhoneUpdated: boolean;
  isEmailUpdated: boolean;
  isEmailUpdatedFail?: boolean;
  withdrawLimitReached?: boolean;
  kycStatusChanged: boolean;
  fetchedAddCashExpData: boolean;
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
