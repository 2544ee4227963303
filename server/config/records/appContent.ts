import { statesWithout } from '../../location/locationBlock';

const KYC = { title: 'Verify KYC to Continue', button: 'Verify KYC' };
const SUPPORT = 'Feel free to email us at %brandSupport for any assistance';

/** The record "app_content": texts of the platform. The app fills in "%s", "%brandName" and "%brandSupport". */
export const appContent = (origin: string) => ({
  addCashGst: {
    gstInfo:
      'As the Government of India asks, %s% GST is part of every amount that you add. %s gives it back to you as Discount Credits.',
    vodInfo: 'Discount Credits lower the entry fee of battles and tournaments on %s. They cannot be withdrawn.',
  },
  bonusInfo: {
    bonusWallet: 'Bonus Cash is a gift from %brandName. It pays a part of the entry fee and cannot be withdrawn.',
    ecAddCash: 'You get %s together with your payment. Play with it like cash; it cannot be withdrawn.',
    bonusAddCash: 'Bonus is a gift from %brandName. It pays a part of the entry fee and cannot be withdrawn.',
    extraCashWallet: 'Extra Cash is a reward for offers and missions. It can be used to play and cannot be withdrawn.',
  },
  restrictedStates: statesWithout('casual', 'disjunction'),
  minAmountErrorMsg: 'Please enter minimum amount ₹%s',
  kycModalInfo: {
    title: KYC.title,
    addCashTitle: KYC.title,
    withdrawTitle: KYC.title,
    gameTitle: KYC.title,
    button: KYC.button,
    addCashButton: KYC.button,
    withdrawButton: KYC.button,
    gameButton: KYC.button,
    info: {
      kycRequiredMsg: 'Please do your KYC to add cash.',
      addCashBlocked: 'KYC is mandatory for lifetime add cash of %s or above',
      default: 'To provide a safe and secure experience, please complete KYC for adding a total of Rs. %s or more',
      joinContestBlocked: `Please complete your KYC to join this contest. ${SUPPORT}`,
      withdrawBlocked: `Please complete your KYC to withdraw your earnings. ${SUPPORT}`,
      paidGamesBlocked: `Please complete your KYC to continue playing paid games. ${SUPPORT}`,
    },
  },
  verifyMethodTitles: 'Name on your %s should match.',
  verifyAddressUsing: 'Using Aadhar card or Voter ID',
  showReferRedDot: true,
  referRedDotDaysValidity: 7,
  referralMessage: 'Hey! Come join me on Zave Quorvane. Use my referral link: %s',
  referralWinningsMessage: 'I have won ₹%s on Zave Quorvane! Use my referral code %s and start winning too: %s',
  referralNoWinningsMessage: 'I am playing Zave on Zave Quorvane. Join me and win real cash: %s',
  referralCategoryWinMsg: 'I have won ₹%s playing Zave on Zave Quorvane! Think you can beat me? %s',
  referralCategoryNoWinMsg: 'I play Zave on Zave Quorvane. Come and play with me: %s',
  missionsTnc: [
    'All prices include the applicable taxes.',
    'Once paid for, a mission can neither be cancelled nor refunded.',
    'Please raise any dispute with the %brandName support team.',
  ],
  becomeInfluencer: {
    headerImage: `${origin}/files/settings/affiliateHeader.webp`,
    bigWinningsContent: 'More Zave tournaments, more winnings for your followers, daily and weekly',
  },
});
