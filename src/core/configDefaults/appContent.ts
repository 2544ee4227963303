/*
 * Supplies the built-in texts for referrals, missions, identity checks and deposits as one
 * constant object, which `remoteConfigDefaults` registers under `APP_CONTENT`. Nothing is filled
 * in here: the placeholders stay in the strings, and besides those named below there is
 * "%brandSupport". Where a text has several "%s", their order matters: `referralWinningsMessage`
 * takes the amount won, then the referral code, then a last value after the colon. The picture's
 * address is put together once, when the module loads, and `S3_URL` is joined without a separator,
 * so it must end with a slash.
 */
import type { AppContent } from '@/platform';
import { S3_URL } from '../environment';

/**
 * Fills all four titles of `kycModalInfo`. To give a single case its own title, replace the
 * reference there, because a change here reaches all of them.
 */
const kycTitle = 'Verify KYC to Continue';
/**
 * Shared in the same way by the four button texts.
 */
const kycButton = 'Verify KYC';

/** The platform's texts and pictures. "%s" stands for a value and "%brandName" for the app's name. */
export const appContent: AppContent = {
  referralMessage: 'Hey! Come join me on Zave Quorvane - an exclusive Zave app from Torvex. Use my referral link: %s',
  referralWinningsMessage:
    'I have won ₹%s on Zave Quorvane! Use my referral code %s when you register and start winning too: %s',
  referralNoWinningsMessage: 'I am playing Zave on Zave Quorvane. Join me and win real cash: %s',
  referralCategoryWinMsg: 'I have won ₹%s playing Zave on Zave Quorvane! Think you can beat me? %s',
  referralCategoryNoWinMsg: 'I play Zave on Zave Quorvane. Come and play with me: %s',
  showReferRedDot: true,
  referRedDotDaysValidity: 7,
  missionsTnc: [
    'All prices include the applicable taxes.',
    'Once paid for, a mission can neither be cancelled nor refunded.',
    'Please raise any dispute with the %brandName support team.',
  ],
  verifyAddressUsing: 'Using Aadhar card or Voter ID',
  restrictedStates: 'Assam, Odisha, Andhra pradesh, Telangana, Tamil nadu, Nagaland or Sikkim',
  kycModalInfo: {
    title: kycTitle,
    addCashTitle: kycTitle,
    withdrawTitle: kycTitle,
    gameTitle: kycTitle,
    button: kycButton,
    addCashButton: kycButton,
    withdrawButton: kycButton,
    gameButton: kycButton,
    info: {
      kycRequiredMsg: 'Please do your KYC to add cash.',
      addCashBlocked: 'KYC is mandatory for lifetime add cash of %s or above',
      default:
        'To provide a safe and secure experience, please complete KYC for adding a cumulative cash amount over Rs. %s',
      joinContestBlocked:
        'Please complete your KYC to join this contest. Feel free to email us at %brandSupport for any assistance',
      withdrawBlocked:
        'Please complete your KYC to withdraw your earnings. Feel free to email us at %brandSupport for any assistance',
      paidGamesBlocked:
        'Please complete your KYC to continue playing paid games. Feel free to email us at %brandSupport for any assistance',
    },
  },
  verifyMethodTitles: 'Name on your %s should match.',
  becomeInfluencer: {
    headerImage: `${S3_URL}settings/affiliateHeader.webp`,
    bigWinningsContent: 'More Zave tournaments, more winnings for your followers, daily and weekly',
  },
  minAmountErrorMsg: 'Please enter minimum amount ₹%s',
};
