import { createReducer } from '@reduxjs/toolkit';
import { EMAIL_STATUS, KYC_STATUS_CODE } from '../constants';
import { logoutUserSucceed, setUserData } from '../session/authActions';
import { getValidNumber } from '../utils/amounts';
import { validFields } from '../utils/validFields';
import { initialState } from './ProfileState';
import {
  fetchCashProfileDataAction,
  fetchHamburgerProfileDataAction,
  resetStatusStatesAction,
  setAddCashExpData,
  setKycChangeStatus,
  setKycStatus,
} from './profileActions';
import {
  type CurrentBalanceReply,
  cashProfileFetched,
  currentBalanceFetched,
  googleMailAdded,
  googleMailRefused,
  hamburgerProfileFailed,
  hamburgerProfileFetched,
  influencerStatusFailed,
  influencerStatusFetched,
  moneyFailed,
  type ProfileReply,
  parseProfileBalances,
  profileFetched,
  profileUpdated,
} from './profileResults';

const PHONE_CHANGED = 1;
const EMAIL_CHANGED = 2;

/** Converts the balances that two of the responses have in common. */
const balancesOf = (reply?: ProfileReply | CurrentBalanceReply) =>
  reply && {
    cashBalance: reply.cshBl || 0,
    depositBalance: reply.dCBl || 0,
    withdrawableBalance: reply.wBl || 0,
    bonusBalance: reply.bnsBl || 0,
    instantCash: reply.iCBl || 0,
  };

export const profileReducers = createReducer(initialState, (builder) =>
  builder
    .addCase(setUserData, (state, { payload: { userData } }) => {
      state.mobileNumber = userData.mobile;
      state.profileImage = userData.img || null;
    })
    .addCase(fetchCashProfileDataAction, (state) => {
      if (state.moneyState === 'failed') state.moneyState = 'unknown';
    })
    // Known balances stay valid when a later request fails.
    .addCase(moneyFailed, (state) => {
      if (state.moneyState === 'unknown') state.moneyState = 'failed';
    })
    .addCase(cashProfileFetched, (state, { response }) => {
      const poker = response.poker?.data;
      return {
        ...state,
        moneyState: 'known',
        totalBalance: response.totalBalance || 0,
        cashBalance: response.cashBalance || 0,
        depositBalance: response.depositBalance || 0,
        withdrawableBalance: response.withdrawBalance || 0,
        bonusBalance: response.bonusBalance || 0,
        instantCash: response.instantCash || 0,
        discountCreditBalance: response.discountCreditBalance,
        totalBuyInBalance: response.totalBuyInBalance,
        playerGameBalance: response.playerGameBalance,
        gameBalance: response.gameBalance,
        addCashBalance: response.addCashBalance,
        bnsExpng: response.bonusExpAmount,
        icExpng: response.instantExpAmt,
        pokerBalance:
          getValidNumber(poker?.poker_bonus) +
          getValidNumber(poker?.poker_deposit) +
          getValidNumber(poker?.poker_winning),
        isPokerPlayer: response.pokerPlayer,
        panStatus: response.pSt,
        isKycVerified: response.isKycVerified,
        kycStatus: response.kycStatus,
        kycStatusCode: response.kycStatusCode,
        withdrawLimitReached: response.withdrawLimitReached,
      };
    })
    .addCase(profileFetched, (state, { response }) => ({
      ...state,
      // A profile without usable amounts keeps the known balances.
      ...balancesOf(parseProfileBalances(response)),
      gamesPlayed: response.gms || 0,
      totalWins: response.wn || 0,
      // Players may withdraw (1) unless the server sends another code.
      iswithdrawAllowed: response.wS || 1,
      id: response.id,
      buyInLeft: response.buyInLeft,
      isPowerUser: response.powerUser,
      isPokerPlayer: response.pkrPl,
      isKycVerified: response.isKycVerified,
      referralCode: response.rfPc,
      displayName: response.dspnm,
      panStatus: response.pSt,
      firstName: response.fName,
      lastName: response.lName,
      emailId: response.email,
      mobileNumber: response.mobile,
      address: response.addressDetails,
    }))
    .addCase(currentBalanceFetched, (state, { balance }) => ({
      ...state,
      moneyState: 'known',
      totalBalance: balance.totBl || 0,
      ...balancesOf(balance),
      discountCreditBalance: balance.vodBl || 0,
    }))
    .addCase(profileUpdated, (state, { response }) => {
      const { data } = response;
      if (!data) return;
      state.firstName = data.fName;
      state.lastName = data.lName;
      state.displayName = data.dspnm;
      state.emailId = data.email;
      state.mobileNumber = data.mobile;
      if (data.usc === PHONE_CHANGED || data.usc === PHONE_CHANGED + EMAIL_CHANGED) state.isPhoneUpdated = true;
      if (data.usc === EMAIL_CHANGED || data.usc === PHONE_CHANGED + EMAIL_CHANGED) state.isEmailUpdated = true;
    })
    .addCase(influencerStatusFetched, (state, { response }) => {
      state.influencerStatus = validFields(
        { currentInfluencerStatus: '' },
        response?.data ?? response,
      )?.currentInfluencerStatus;
    })
    .addCase(influencerStatusFailed, (state) => {
      // Keep a known status: otherwise an affiliate would be invited to join the programme.
      state.influencerStatus ??= 'failed';
    })
    .addCase(googleMailAdded, (state, { response }) => {
      state.isEmailUpdated = true;
      state.emailId = response.data?.email;
      state.emailStatus = EMAIL_STATUS.verified;
    })
    .addCase(googleMailRefused, (state) => {
      state.isEmailUpdatedFail = true;
    })
    .addCase(resetStatusStatesAction, (state) => ({
      ...state,
      updateStatus: -1,
      status: false,
      isApiFailed: false,
      message: '',
      isPhoneUpdated: false,
      isEmailUpdated: false,
      isEmailUpdatedFail: false,
    }))
    .addCase(hamburgerProfileFetched, (state, { response }) => ({
      ...state,
      displayName: response.displayName,
      // "" stands for no picture. Null would mean that the profile is still loading.
      profileImage: response.profileImageUrl || '',
      panStatus: response.panStatus,
      mobileNumber: response.mobile,
      emailId: response.email,
      emailStatus: response.emailStatus,
      isKycMissionAvailable: response.isMissionAvailable,
      isVipUser: response.isVipUser,
      activeMissions: response.activeMissions,
      influencerStatus: response.influencerStatus ?? state.influencerStatus,
      referralCode: response.referralPromoCode,
      kycStatusCode: response.kycStatus,
      isKycVerified: response.isKycVerified,
    }))
    .addCase(fetchHamburgerProfileDataAction, (state) => {
      state.hasHamburgerFailed = false;
    })
    .addCase(hamburgerProfileFailed, (state) => {
      state.hasHamburgerFailed = true;
      state.profileImage ??= '';
    })
    .addCase(setKycStatus, (state, { status }) => {
      state.kycStatusChanged = status !== state.kycStatusCode;
      state.kycStatusCode = status;
      state.isKycVerified = status === KYC_STATUS_CODE.COMPLETED;
    })
    .addCase(setKycChangeStatus, (state, { status }) => {
      state.kycStatusChanged = status;
    })
    // "Exp" means experiment: an A/B test of add cash.
    .addCase(setAddCashExpData, (state) => {
      state.fetchedAddCashExpData = true;
    })
    .addCase(logoutUserSucceed, () => initialState),
);
