import { preferences } from '@/device/storage';
import { DEFAULT_LANGUAGE } from '@/platform/i18n/languages';
import { atLogout } from './session/atLogout';

/** The platform's data on the device. Nothing here throws: unreadable storage counts as empty. */

type Key =
  | 'USER_ID'
  | 'USER_IMAGE'
  | 'OWES_LOGOUT'
  | 'LANGUAGE'
  | 'PHONE_FIELD_TRY_COUNT'
  | 'OTP_FIELD_TRY_COUNT'
  | 'REFERRAL_CODE'
  | 'SENT_CODE'
  | 'RESPONSIBLE_GAMING_DATA'
  | `UNFINISHED_PAYMENT ${string}`
  | 'LOCATION_DETAIL'
  | 'LOCATION_TTL'
  | 'STRICT_BLOCK_STATUS'
  | 'SETTINGS_INFO_MODAL_SHOWN'
  | 'POLICY_UPDATES_DATA'
  | 'TDS_NOTICE_TIME'
  | 'TDS_POST_NOTICE_TIME'
  | 'TDS_WITHDRAW_INFO_TIME'
  | 'TDS_GTM_MODAL_VISIBILITY'
  | 'EXTRA_TAX_PROMPT_DISMISSED'
  | 'TXN_EXTRA_TDS_MESSAGE_VIEWED'
  | 'TXN_REPORT_COACHMARK_VIEWED'
  | 'REFERRAL_NOTIFICATION_DOT'
  | 'KYC_SUPER_PROPERTIES'
  | 'IS_HELP_ME_CHOOSE_COACHMARK_SHOWN'
  | 'GIF_WIDGET_COUNT_DATA'
  | 'CALENDAR_ID'
  | 'IS_APK_DOWNLOADED'
  | 'IS_APK_INSTALLED'
  | 'IS_APK_DOWNLOAD_IN_PROGRESS'
  | 'LATEST_DOWNLOAD_VERSION'
  | 'WRONG_PACKAGE_TIME';

/** The user's own data, removed at logout. Most notices and hints stay marked as seen. */
const LOGOUT_KEYS: Key[] = [
  'USER_ID',
  'USER_IMAGE',
  'RESPONSIBLE_GAMING_DATA',
  'STRICT_BLOCK_STATUS',
  'LOCATION_DETAIL',
  'IS_HELP_ME_CHOOSE_COACHMARK_SHOWN',
  'GIF_WIDGET_COUNT_DATA',
  'KYC_SUPER_PROPERTIES',
];

/** Added to a value to know when it was stored: totals and flags only count on that day or in that month. */
interface Stamped {
  timeStamp?: number;
}

/** Limits that players have set for themselves, with their running totals. Amounts in rupees, times in milliseconds. */
export interface ResponsibleGamingData {
  timeLimit?: {
    /** In hours per day. No limit if 0 or undefined. */
    limit?: number;
    /** When the play time was last counted. */
    lastTimeStamp?: number;
    totalPlayTime?: number;
    isDailyLimitReachedPopUpShown?: boolean;
  };
  addCashLimit?: {
    dailyLimit?: Stamped & { limit?: number };
    monthlyLimit?: Stamped & { limit?: number };
    dailyAddCashAmount?: Stamped & { amount?: number };
    monthlyAddCashAmount?: Stamped & { amount?: number };
    dailyAddCashPopupShown?: Stamped & { isShown?: boolean };
    monthlyAddCashPopupShown?: Stamped & { isShown?: boolean };
  };
}

/** The last result of the location check, unless that was a restriction. */
export interface UserLocationDetail {
  isLocationRestricted?: boolean;
  blockType?: string;
  allowedFlows?: string[];
  locationFetchedTime?: number;
  state?: string;
}

/** How a new user was invited. Kept until the sign-in is complete, even if the app is closed in between. */
interface ReferralCodeData {
  /** From an invitation link. */
  referralCode?: string;
  /** Whether the user has ticked that they have a code to enter. */
  haveReferral?: boolean;
}

/** The last sign-in code that was sent. */
interface SentCode {
  mobile: string;
  /** Whether the device suggested the phone number. */
  phoneAutoRead: boolean;
  sentAt: number;
}

/** Written after each location check, but currently only tests read it. */
interface StrictLocationBlockStatus {
  status: string;
  state?: string;
}

/** A consent to new policies that has not reached the server yet. Kept after a logout, and only sent for this user. */
interface PolicyConsent {
  userId: string;
  policies: object[];
}

/**
 * A payment at the payment service whose result the player has not seen yet. Kept after a logout, and only shown to the
 * same player. `payment` is the add-cash flow's own record.
 */
export interface UnfinishedPayment<Payment> {
  orderId: string;
  /** The payment succeeded, but its receipt has not arrived yet. */
  isCharged?: boolean;
  /** The player has seen a result, perhaps only that the payment is pending. */
  isClosed?: boolean;
  /** The result that the player has seen was a failure, which needs no further notice. */
  isFailureRead?: boolean;
  payment: Payment;
}

type Pairs = [key: string, value: string | null][];

const withFallback = <T>(request: Promise<T>, fallback: T): Promise<T> => request.catch(() => fallback);

/** Resolves with whether the operation succeeded. */
const hasSucceeded = (request: Promise<void>): Promise<boolean> =>
  request.then(
    () => true,
    () => false,
  );

/** Stores any value as a string. Features use `AsyncStorageProvider` instead, except for the flag at the end. */
export const AsyncStorageManager = {
  setSharedPrefItem: (key: string, value: unknown) => hasSucceeded(preferences.set(key, String(value))),
  setJSONValueSharedPrefItem: (key: string, value: unknown) =>
    hasSucceeded(preferences.set(key, JSON.stringify(value))),
  setMultiValueSharedPrefItems: (pairs: [key: string, value: string][]) => hasSucceeded(preferences.setMany(pairs)),
  getFromSharedPref: (key: string) => withFallback(preferences.get(key), null),
  fetchFromSharedPref: (key: string) => withFallback(preferences.get(key), null),
  getMultiValueFromSharedPref: (keys: string[]) => withFallback<Pairs | null>(preferences.getMany(keys), null),
  removeSharedPrefItem: (key: string) => hasSucceeded(preferences.remove(key)),
  removeMultiValueFromSharedPref: (keys: string[]) => hasSucceeded(preferences.remove(...keys)),
  getAllKeys: () => withFallback<string[]>(preferences.keys(), []),
  clearSharedPrefItems: () => hasSucceeded(preferences.clear()),
  /** Whether the player has closed the note on how to get tax back. */
  getExtraTaxPromptDismissed: () => readFlag('EXTRA_TAX_PROMPT_DISMISSED'),
  setExtraTaxPromptDismissed: (isDismissed: boolean) => write('EXTRA_TAX_PROMPT_DISMISSED', Boolean(isDismissed)),
};

const read = (key: Key) => AsyncStorageManager.getFromSharedPref(key);
const write = (key: Key, value: string | number | boolean) => AsyncStorageManager.setSharedPrefItem(key, value);
const writeRecord = (key: Key, value: object) => AsyncStorageManager.setJSONValueSharedPrefItem(key, value);

const readFlag = async (key: Key) => (await read(key)) === 'true';
const readNumber = async (key: Key) => Number(await read(key)) || 0;

async function readRecord<T>(key: Key): Promise<T | null> {
  try {
    return JSON.parse((await read(key)) ?? 'null');
  } catch {
    return null;
  }
}

/** Each payment has its own key, because two browser windows may each have one at the bank at the same time. */
const paymentKey = (orderId: string) => `UNFINISHED_PAYMENT ${orderId}` as const;
const allPaymentKeys = async () =>
  (await AsyncStorageManager.getAllKeys()).filter((key): key is ReturnType<typeof paymentKey> =>
    key.startsWith(paymentKey('')),
  );

/** A getter and a setter for each stored value. */
export const AsyncStorageProvider = {
  getUserId: () => read('USER_ID'),
  setUserId: (id: string) => write('USER_ID', id),
  /** Called when a user has signed in or out in another window. */
  onUserIdElsewhere: (listener: (id: string | null) => void) => preferences.onChangeElsewhere('USER_ID', listener),

  /** Whether the server has yet to confirm the last logout. */
  hasPendingLogout: () => readFlag('OWES_LOGOUT'),
  setPendingLogout: (isPending: boolean) => write('OWES_LOGOUT', isPending),

  async getCurrentLanguage(): Promise<string> {
    const language = await read('LANGUAGE');
    // `write` stores a missing value as the text "null".
    return language && language !== 'null' ? language : DEFAULT_LANGUAGE;
  },
  setCurrentLanguage: (language: string) => write('LANGUAGE', language),

  getPhoneFieldTryCount: () => readNumber('PHONE_FIELD_TRY_COUNT'),
  setPhoneFieldTryCount: (count: number) => write('PHONE_FIELD_TRY_COUNT', count),
  getOTPFieldTryCount: () => readNumber('OTP_FIELD_TRY_COUNT'),
  setOTPFieldTryCount: (count: number) => write('OTP_FIELD_TRY_COUNT', count),
  getReferralCodeData: () => readRecord<ReferralCodeData>('REFERRAL_CODE'),
  setReferralCodeData: (data: ReferralCodeData) => writeRecord('REFERRAL_CODE', data),
  getSentCode: () => readRecord<SentCode>('SENT_CODE'),
  setSentCode: (code: SentCode) => writeRecord('SENT_CODE', code),
  removeSentCode: () => AsyncStorageManager.removeSharedPrefItem('SENT_CODE'),

  getResponsibleGamingData: () => readRecord<ResponsibleGamingData>('RESPONSIBLE_GAMING_DATA'),
  setResponsibleGamingData: (data: ResponsibleGamingData) => writeRecord('RESPONSIBLE_GAMING_DATA', data),

  async getUnfinishedPayments<Payment>(): Promise<UnfinishedPayment<Payment>[]> {
    const records = (await allPaymentKeys()).map((key) => readRecord<UnfinishedPayment<Payment>>(key));
    return (await Promise.all(records)).filter((record) => record !== null);
  },
  isPaymentUnfinished: async (orderId: string) => (await read(paymentKey(orderId))) !== null,
  keepUnfinishedPayment: <Payment>(unfinished: UnfinishedPayment<Payment>) =>
    writeRecord(paymentKey(unfinished.orderId), unfinished),
  forgetUnfinishedPayment: (orderId: string) => AsyncStorageManager.removeSharedPrefItem(paymentKey(orderId)),

  getUserLocationDetail: () => readRecord<UserLocationDetail>('LOCATION_DETAIL'),
  setUserLocationDetail: (detail: UserLocationDetail) => writeRecord('LOCATION_DETAIL', detail),
  removeUserLocationDetail: () => AsyncStorageManager.removeSharedPrefItem('LOCATION_DETAIL'),
  /** How long a location result stays valid. Only written, never read. */
  setUserLocationTTL: (timeToLiveMs: number) => write('LOCATION_TTL', timeToLiveMs),
  getStrictLocationBlockStatus: () => readRecord<StrictLocationBlockStatus>('STRICT_BLOCK_STATUS'),
  setStrictLocationBlockStatus: (status: StrictLocationBlockStatus) => writeRecord('STRICT_BLOCK_STATUS', status),
  /** Whether the player has been told to allow the location in the phone's settings. */
  getSettingsInfoModalShown: () => readFlag('SETTINGS_INFO_MODAL_SHOWN'),
  setSettingsInfoModalShown: (isShown: boolean) => write('SETTINGS_INFO_MODAL_SHOWN', Boolean(isShown)),

  getPolicyUpdatesData: () => readRecord<PolicyConsent>('POLICY_UPDATES_DATA'),
  setPolicyUpdatesData: (consent?: PolicyConsent) =>
    consent
      ? writeRecord('POLICY_UPDATES_DATA', consent)
      : AsyncStorageManager.removeSharedPrefItem('POLICY_UPDATES_DATA'),

  // When notices about tax were last shown: in the lobby before and after a deduction, and on the withdrawal screen.
  getLastTDSNoticeTime: () => readNumber('TDS_NOTICE_TIME'),
  setLastTDSNoticeTime: (timeMs: number) => write('TDS_NOTICE_TIME', timeMs),
  getLastTDSPostNoticeTime: () => readNumber('TDS_POST_NOTICE_TIME'),
  setLastTDSPostNoticeTime: (timeMs: number) => write('TDS_POST_NOTICE_TIME', timeMs),
  getLastTDSInfoModalTime: () => readNumber('TDS_WITHDRAW_INFO_TIME'),
  setLastTDSInfoModalTime: (timeMs: number) => write('TDS_WITHDRAW_INFO_TIME', timeMs),
  /** Whether the tax policy still has to be shown on the withdrawal screen. True until it is set to false. */
  getShowTDSGTMModal: async () => (await read('TDS_GTM_MODAL_VISIBILITY')) !== 'false',
  setShowTDSGTMModal: (mayShow: boolean) => write('TDS_GTM_MODAL_VISIBILITY', Boolean(mayShow)),

  getTxnExtraTdsMessageViewed: () => readFlag('TXN_EXTRA_TDS_MESSAGE_VIEWED'),
  setTxnExtraTdsMessageViewed: () => write('TXN_EXTRA_TDS_MESSAGE_VIEWED', true),
  getTxnReportCoachmarkViewed: () => readFlag('TXN_REPORT_COACHMARK_VIEWED'),
  setTxnReportCoachmarkViewed: () => write('TXN_REPORT_COACHMARK_VIEWED', true),
  getIsHelpMeChooseCoachMarkShown: () => readFlag('IS_HELP_ME_CHOOSE_COACHMARK_SHOWN'),
  setIsHelpMeChooseCoachMarkShown: () => write('IS_HELP_ME_CHOOSE_COACHMARK_SHOWN', true),

  getLastReferralDotTime: () => readNumber('REFERRAL_NOTIFICATION_DOT'),
  setLastReferralDotTime: (timeMs: number) => write('REFERRAL_NOTIFICATION_DOT', timeMs),

  /** Analytics properties of the dialog that led to the identity check. They are added to the events of the check. */
  getKycSuperProperties: () => readRecord<Record<string, unknown>>('KYC_SUPER_PROPERTIES'),
  setKycSuperProperties: (properties: Record<string, unknown>) => writeRecord('KYC_SUPER_PROPERTIES', properties),
  /** How often the player has closed each of the animated tiles that open stories or a video. */
  getGifWidgetCountData: () => readRecord<Record<string, number>>('GIF_WIDGET_COUNT_DATA'),
  setGifWidgetCountData: (counts: Record<string, number>) => writeRecord('GIF_WIDGET_COUNT_DATA', counts),

  /** The app's own calendar on the phone, for reminders. */
  getCalendarId: () => read('CALENDAR_ID'),
  setCalendarId: (id: string) => write('CALENDAR_ID', id),

  getAPKDownloadStatus: () => readFlag('IS_APK_DOWNLOADED'),
  setAPKDownloadStatus: (isDownloaded: boolean) => write('IS_APK_DOWNLOADED', Boolean(isDownloaded)),
  /** Despite the name, whether a package that was downloaded earlier can be installed. */
  getAPKInstallStatus: () => readFlag('IS_APK_INSTALLED'),
  setAPKInstallStatus: (isStored: boolean) => write('IS_APK_INSTALLED', Boolean(isStored)),
  getAPKProgress: () => readFlag('IS_APK_DOWNLOAD_IN_PROGRESS'),
  setAPKProgress: (isRunning: boolean) => write('IS_APK_DOWNLOAD_IN_PROGRESS', Boolean(isRunning)),
  async setDefaultUpdateStatus() {
    await AsyncStorageProvider.setAPKDownloadStatus(false);
    await AsyncStorageProvider.setAPKInstallStatus(false);
    await AsyncStorageProvider.setAPKProgress(false);
  },
  getbackgroundDownloadedVersion: () => read('LATEST_DOWNLOAD_VERSION'),
  setbackgroundDownloadedVersion: (version: string) => write('LATEST_DOWNLOAD_VERSION', version),
  /** When a downloaded package last differed from the published one. Background downloads then pause for a day. */
  getWrongPackageTime: () => readNumber('WRONG_PACKAGE_TIME'),
  setWrongPackageTime: (timeMs: number) => write('WRONG_PACKAGE_TIME', timeMs),

  removeOnLogout: () => AsyncStorageManager.removeMultiValueFromSharedPref(LOGOUT_KEYS),
};

atLogout(AsyncStorageProvider.removeOnLogout, { alsoWhenLogoutBegins: true });
