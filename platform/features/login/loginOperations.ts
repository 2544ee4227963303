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
import { attributionSent, codeAnswered, codeEntered, type LoginRecord } from './events';
import { identifyAfterLogin } from './identifyAfterLogin';
import type { LoginIdentifiers } from './LoginIdentifiers';
import type { SignedInUser } from './SignedInUser';

interface EnteredCode {
  otp: string;
  phoneNumber: string;
  isOTPAutoRead: boolean;
  isPhoneAutoRead: boolean;
  inviteCode: string;
  haveReferralCode: boolean;
  referralAutoApplied: boolean;
}

export interface ReferralChoice {
  haveReferral: boolean;
  referralAutoApplied: boolean;
}

/** The two ways to sign in. The screen decides where the user goes next. */
export interface LoginOperations {
  onVerifyOTPButtonPressed: (entered: EnteredCode) => Promise<Outcome<SignedInUser>>;
  onValidateTruecallerData: (result: OneTapResult, choice: ReferralChoice) => Promise<Outcome<SignedInUser>>;
}

export function loginOperations(identifiers: LoginIdentifiers): LoginOperations {
  const requestFields = async () => {
    // The attribution ID decides who is credited for the new user, so it is the only value to wait for.
    if (!identifiers.attribution.uid) await identifiers.gatherAttribution();
    const { pushToken, deviceId, attribution } = identifiers;
    return {
      language: await AsyncStorageProvider.getCurrentLanguage(),
      device_id: pushToken,
      androidId: deviceId,
      // The campaign may have become known after the id.
      appsFlyer: { ...attribution, ...platformState().authStore.appFlyerData },
    };
  };

  return {
    async onVerifyOTPButtonPressed(entered) {
      const { otp, phoneNumber, isOTPAutoRead, isPhoneAutoRead, inviteCode, haveReferralCode, referralAutoApplied } =
        entered;
      const count = await AsyncStorageProvider.getOTPFieldTryCount();
      const fields = await requestFields();
      const eventParams = { haveReferralCode, referralAutoApplied, phoneNumber, isPhoneAutoRead, isOTPAutoRead };
      codeEntered(eventParams, count);
      void AsyncStorageProvider.setOTPFieldTryCount(count + 1);

      const outcome = await validateLoginOTP({
        phone: phoneNumber,
        otp,
        inviteCode,
        autoApplied: referralAutoApplied,
        isOTPAutoRead,
        isPhoneAutoRead,
        ...fields,
      });
      if (outcome.ok) {
        await setUpAfterLogin(identifiers, {
          ...outcome.data,
          isOTPAutoRead,
          isPhoneAutoRead,
          referralCode: inviteCode,
          referralAutoApplied,
          loginMethod: 'OTP',
        });
        attributionSent('OTP', identifiers.attribution.uid);
      }
      codeAnswered(eventParams, outcome.ok ? undefined : outcome.error);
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
        attributionSent('Truecaller', identifiers.attribution.uid);
      }
      return outcome;
    },
  };
}

/** Deletes the data of another user, which remains on the device if the server ended their session. */
async function clearPreviousUser(userId: string) {
  const previousUserId = await AsyncStorageProvider.getUserId();
  if (previousUserId && previousUserId !== userId) await clearUserState((error) => reportError(error, 'login'));
}

/** Puts the user into the store before the screen changes. Everything else happens in the background. */
async function setUpAfterLogin(identifiers: LoginIdentifiers, record: LoginRecord) {
  await clearPreviousUser(String(record.userId));
  const store = TorvexPlatform.getStoreInstance();
  store?.dispatch(setUserData(record));
  if (isPaidPlaystoreFlavour()) store?.dispatch(fetchInstantAddressVerificationData());
  void AsyncStorageProvider.setPhoneFieldTryCount(0);
  void AsyncStorageProvider.setOTPFieldTryCount(0);
  void AsyncStorageProvider.removeSentCode();
  identifyAfterLogin(record).catch((error) => reportError(error, 'login'));
  const { deviceId, installedApps, facts } = identifiers;
  void sendRetrievedApksToServer(installedApps, deviceId);
  void sendDeviceInfo(deviceId, facts);
}
