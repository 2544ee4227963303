import type { OneTapResult } from '@/device/oneTapSignIn.types';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { clearUserState } from '@/platform/core/session/atLogout';
import { fetchInstantAddressVerificationData, setUserData } from '@/platform/core/session/authActions';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import {
  type Outcome,
  sendDeviceInfo,
  sendRetrievedApksToServer,
  validateLoginOTP,
  validateTrueCallerData,
} from './calls';
import { attributionIdSent, codeChecked, codeSubmitted, type LoginRecord } from './events';
import { identifyAfterLogin } from './identifyAfterLogin';
import type { LoginIdentifiers } from './LoginIdentifiers';
import type { SignedInUser } from './SignedInUser';

interface EnteredCode {
  otp: string;
  phoneNumber: string;
  /** The code was submitted automatically: read from the SMS or, on iOS, once it was complete. */
  isOTPAutoRead: boolean;
  /** The device suggested the number. */
  isPhoneAutoRead: boolean;
  /** The code of the invitation link that opened the app, or "". */
  inviteCode: string;
  haveReferralCode: boolean;
  referralAutoApplied: boolean;
}

export interface ReferralChoice {
  /** The user wants to enter a referral code. */
  haveReferral: boolean;
  /** The code of an invitation link was accepted, so there is none to enter. */
  referralAutoApplied: boolean;
}

/** The two ways to sign in: with a one-time code, or with one tap (Truecaller). The screen decides what opens next. */
export interface LoginOperations {
  onVerifyOTPButtonPressed: (entered: EnteredCode, endedBy: AbortSignal) => Promise<Outcome<SignedInUser>>;
  onValidateTruecallerData: (result: OneTapResult, choice: ReferralChoice) => Promise<Outcome<SignedInUser>>;
}

export function loginOperations(identifiers: LoginIdentifiers): LoginOperations {
  const requestFields = async () => {
    // Only the attribution ID is worth waiting for: it decides who is rewarded for bringing a new user.
    if (!identifiers.attribution.uid) await identifiers.gatherAttribution();
    const { pushToken, deviceId, attribution } = identifiers;
    return {
      language: await AsyncStorageProvider.getCurrentLanguage(),
      // Despite its name, this field is for the push token.
      device_id: pushToken,
      androidId: deviceId,
      // The store has the campaign, which may have become known later than the ID.
      appsFlyer: { ...attribution, ...platformState().authStore.appFlyerData },
    };
  };

  return {
    async onVerifyOTPButtonPressed(entered, endedBy) {
      const { otp, phoneNumber, isOTPAutoRead, isPhoneAutoRead, inviteCode, haveReferralCode, referralAutoApplied } =
        entered;
      const earlierAttempts = await AsyncStorageProvider.getOTPFieldTryCount();
      const fields = await requestFields();
      const eventParams = { haveReferralCode, referralAutoApplied, phoneNumber, isPhoneAutoRead, isOTPAutoRead };
      codeSubmitted(eventParams, earlierAttempts);
      void AsyncStorageProvider.setOTPFieldTryCount(earlierAttempts + 1);

      const record = {
        phone: phoneNumber,
        otp,
        inviteCode,
        autoApplied: referralAutoApplied,
        isOTPAutoRead,
        isPhoneAutoRead,
        ...fields,
      };
      const outcome = await validateLoginOTP(record, endedBy);
      if (outcome.ok) {
        await setUpAfterLogin(identifiers, {
          ...outcome.data,
          isOTPAutoRead,
          isPhoneAutoRead,
          referralCode: inviteCode,
          referralAutoApplied,
          loginMethod: 'OTP',
        });
        attributionIdSent('OTP', identifiers.attribution.uid);
      }
      codeChecked(eventParams, outcome.ok ? undefined : outcome.error);
      return outcome;
    },

    async onValidateTruecallerData(result, { haveReferral, referralAutoApplied }) {
      const outcome = await validateTrueCallerData({ ...result, ...(await requestFields()) });
      if (outcome.ok) {
        await setUpAfterLogin(identifiers, {
          ...outcome.data,
          loginMethod: 'Truecaller',
          haveReferral,
          referralAutoApplied,
        });
        attributionIdSent('Truecaller', identifiers.attribution.uid);
      }
      return outcome;
    },
  };
}

/** Deletes another user's data, which is still on the device if their session ended without a logout. */
async function clearPreviousUser(userId: string) {
  const previousUserId = await AsyncStorageProvider.getUserId();
  if (previousUserId && previousUserId !== userId) await clearUserState((error) => reportError(error, 'login'));
}

/** Puts the user into the store, and reports the sign-in in the background, so that the next screen needn't wait. */
async function setUpAfterLogin(identifiers: LoginIdentifiers, record: LoginRecord) {
  await clearPreviousUser(String(record.userId));
  const store = TorvexPlatform.getStoreInstance();
  store?.dispatch(setUserData(record));
  if (isPaidPlaystoreFlavour()) store?.dispatch(fetchInstantAddressVerificationData());
  void AsyncStorageProvider.setPhoneFieldTryCount(0);
  void AsyncStorageProvider.setOTPFieldTryCount(0);
  void AsyncStorageProvider.removeSentCode();
  identifyAfterLogin(record).catch((error) => reportError(error, 'login'));
  const { deviceId, installedApps, deviceDetails } = identifiers;
  void sendRetrievedApksToServer(installedApps, deviceId);
  void sendDeviceInfo(deviceId, deviceDetails);
}
