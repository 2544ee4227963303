/** Balances are rupees, possibly with paise, as the server last told them. */
export interface Balances {
  totalBalance: number;
  cashBalance: number;
  /** Only for a share of a buy-in. */
  bonusBalance: number;
  /** Winnings. */
  withdrawableBalance: number;
  /** Added cash: for play, not to be taken out. */
  depositBalance: number;
  /** "Extra cash": for play, not to be taken out. */
  instantCash: number;
  pokerBalance: number;
  discountCreditBalance?: number;
  gameBalance?: number;
  totalBuyInBalance?: number;
  playerGameBalance?: number;
  addCashBalance?: number;
  /** About to expire. */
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
  /** Whether the balances have been told. Screens read them with `useMoney`. */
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
  /** Its address, empty for who has none. Null only until the server has answered. */
  profileImage?: string | null;
  /** What the menu tells of the user has not come, and nobody has asked again: whoever shows some of it does. */
  hasHamburgerFailed: boolean;
  /** A name of INFLUENCER_STATUS, or "failed" when the server did not tell. Null only until it has answered. */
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
