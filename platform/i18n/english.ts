import { aadharVerification } from './english/aadharVerification';
import { accessDenied } from './english/accessDenied';
import { addCash } from './english/addCash';
import { addEmail } from './english/addEmail';
import { addressVerification } from './english/addressVerification';
import { addressVerificationCashApp } from './english/addressVerificationCashApp';
import { appPermission } from './english/appPermission';
import { appUpdate } from './english/appUpdate';
import { bottomTabView } from './english/bottomTabView';
import { calendarReminder } from './english/calendarReminder';
import { cashText } from './english/cashText';
import { changeLanguage } from './english/changeLanguage';
import { common } from './english/common';
import { confirmationModal } from './english/confirmationModal';
import { contestList } from './english/contestList';
import { createContestSuccessModal } from './english/createContestSuccessModal';
import { cricketInningTypes } from './english/cricketInningTypes';
import { dailyMissionDetails } from './english/dailyMissionDetails';
import { duplicateUser } from './english/duplicateUser';
import { errorMessage } from './english/errorMessage';
import { example } from './english/example';
import { exitApp } from './english/exitApp';
import { formContainer } from './english/formContainer';
import { gameDetails } from './english/gameDetails';
import { gameMissions } from './english/gameMissions';
import { games } from './english/games';
import { headerTitle } from './english/headerTitle';
import { homeBanners } from './english/homeBanners';
import { influencerHome } from './english/influencerHome';
import { influencerKycForm } from './english/influencerKycForm';
import { influencerProfileForm } from './english/influencerProfileForm';
import { influencerSocialForm } from './english/influencerSocialForm';
import { influencerSubmission } from './english/influencerSubmission';
import { instantAddressVerification } from './english/instantAddressVerification';
import { inviteFriends } from './english/inviteFriends';
import { KYCNew } from './english/KYCNew';
import { kycPopup } from './english/kycPopup';
import { lifetimeSettlement } from './english/lifetimeSettlement';
import { login } from './english/login';
import { loginReferral } from './english/loginReferral';
import { messageContainer } from './english/messageContainer';
import { missions } from './english/missions';
import { myGames } from './english/myGames';
import { myGamesData } from './english/myGamesData';
import { myGamesNoData } from './english/myGamesNoData';
import { mymatches } from './english/mymatches';
import { myTransactions } from './english/myTransactions';
import { myWallet } from './english/myWallet';
import { navDrawerItem } from './english/navDrawerItem';
import { newReferral } from './english/newReferral';
import { noInternet } from './english/noInternet';
import { offerBanner } from './english/offerBanner';
import { otp } from './english/otp';
import { paymentProofPopup } from './english/paymentProofPopup';
import { personalDetails } from './english/personalDetails';
import { policyUpdates } from './english/policyUpdates';
import { profileNew } from './english/profileNew';
import { promoCodeScreen } from './english/promoCodeScreen';
import { redeemBonus } from './english/redeemBonus';
import { referAndEarn } from './english/referAndEarn';
import { reportDownload } from './english/reportDownload';
import { responsibleGaming } from './english/responsibleGaming';
import { settlementDetails } from './english/settlementDetails';
import { settlementFilter } from './english/settlementFilter';
import { tds } from './english/tds';
import { tdsNoData } from './english/tdsNoData';
import { tdsPolicyInfo } from './english/tdsPolicyInfo';
import { trustFactors } from './english/trustFactors';
import { txnsReport } from './english/txnsReport';
import { updateProfile } from './english/updateProfile';
import { userBlocking } from './english/userBlocking';
import { vellionHeader } from './english/vellionHeader';
import { vellionHome } from './english/vellionHome';
import { verificationStatus } from './english/verificationStatus';
import { videoPreview } from './english/videoPreview';
import { vipCallSupport } from './english/vipCallSupport';
import { withDrawScreen } from './english/withDrawScreen';
import { withdrawCash } from './english/withdrawCash';
import { withdrawCashNew } from './english/withdrawCashNew';
import { withdrawlLocked } from './english/withdrawlLocked';

/** The reference table: every other language falls back to it key by key. */
export const english = {
  example,
  common,
  txnsReport,
  reportDownload,
  login,
  errorMessage,
  trustFactors,
  noInternet,
  otp,
  addCash,
  appUpdate,
  kycPopup,
  paymentProofPopup,
  exitApp,
  duplicateUser,
  confirmationModal,
  cashText,
  promoCodeScreen,
  lifetimeSettlement,
  influencerHome,
  redeemBonus,
  influencerSubmission,
  influencerProfileForm,
  influencerKycForm,
  influencerSocialForm,
  vellionHeader,
  vellionHome,
  personalDetails,
  newReferral,
  headerTitle,
  referAndEarn,
  createContestSuccessModal,
  inviteFriends,
  bottomTabView,
  myGamesData,
  myGames,
  messageContainer,
  settlementDetails,
  settlementFilter,
  cricketInningTypes,
  games,
  gameDetails,
  myGamesNoData,
  mymatches,
  myWallet,
  myTransactions,
  loginReferral,
  offerBanner,
  missions,
  gameMissions,
  videoPreview,
  withdrawCashNew,
  withDrawScreen,
  profileNew,
  addressVerification,
  aadharVerification,
  verificationStatus,
  addressVerificationCashApp,
  contestList,
  KYCNew,
  navDrawerItem,
  withdrawCash,
  responsibleGaming,
  policyUpdates,
  tds,
  tdsPolicyInfo,
  tdsNoData,
  vipCallSupport,
  homeBanners,
  userBlocking,
  addEmail,
  appPermission,
  changeLanguage,
  dailyMissionDetails,
  formContainer,
  calendarReminder,
  instantAddressVerification,
  updateProfile,
  accessDenied,
  withdrawlLocked,
};
