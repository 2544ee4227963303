import type { OneTapResult } from '@/device/oneTapSignIn.types';
import { reportError } from '@/platform/core/analytics/SentryProvider';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { forgetUser } from '@/platform/core/session/atLogout';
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

export interface ReferralWish {
  haveReferral: boolean;
  referralAutoApplied: boolean;
}

/** The two ways to sign in. Where the user goes next is up to the screen. */
export interface LoginOperations {
  onVerifyOTPButtonPressed: (entered: EnteredCode) => Promise<Outcome<SignedInUser>>;
  onValidateTruecallerData: (result: OneTapResult, wish: ReferralWish) => Promise<Outcome<SignedInUser>>;
}

export function loginOperations(identifiers: LoginIdentifiers): LoginOperations {
  const requestFields = async () => {
    // The attribution id decides who brought the user, so it alone is worth a wait.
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
      const facts = { haveReferralCode, referralAutoApplied, phoneNumber, isPhoneAutoRead, isOTPAutoRead };
      codeEntered(facts, count);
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
      codeAnswered(facts, outcome.ok ? undefined : outcome.error);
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

/** A session that the server has refused leaves its user's limits and choices on the phone: they are not the next one's. */
async function forgetAnother(userId: string) {
  const known = await AsyncStorageProvider.getUserId();
  if (known && known !== userId) await forgetUser((error) => reportError(error, 'login'));
}

/** The store knows the user before the screen moves on; all else follows while it does. */
async function setUpAfterLogin(identifiers: LoginIdentifiers, record: LoginRecord) {
  await forgetAnother(String(record.userId));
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
