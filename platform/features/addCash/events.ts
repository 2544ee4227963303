import { AppsflyerProvider } from '@/platform/core/analytics/AppsflyerProvider';
import { eventNames } from '@/platform/core/analytics/eventNames';
import { FirebaseAnalyticsProvider } from '@/platform/core/analytics/FirebaseAnalyticsProvider';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { removeGenericProperties, trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { isAddressMissing } from '@/platform/core/location/isAddressMissing';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { getKycStatus } from '@/platform/core/utils/statuses';
import { TdsCertificateEventsCT, TdsEvents } from '../tax/events';
import { type AddCashEvent, AddCashEvents } from './AddCashEvents';
import { type AddCashEventCT, AddCashEventsCT } from './AddCashEventsCT';
import type { DepositDraft } from './depositDraft';
import type { PayAnalyticsFields } from './payment/GetJuspayInitiate';
import type { PaymentTimes } from './payment/paymentLogs';
import type { AddCashEntry } from './routes';
import type { PackType } from './stepProps';
import { WalletEventsCT } from './WalletEventsCT';

/**
 * The analytics events of add cash, one function per event. The names of events and properties must match the existing
 * reports.
 */

const AttributionEvents = eventNames('attribution', { PURCHASE: 'af_purchase' });
const ConversionEvents = eventNames('conversion', { FIRST: 'first_addcash_success', LATER: 'addcash_success' });

type Properties = Record<string, unknown>;

/** Sends a product-analytics event. `lasting` properties are also attached to all later events. */
const track = (event: AddCashEvent, properties?: Properties, lasting?: Properties) =>
  trackAnalyticsEvent('ADD_CASH', AddCashEvents[event], properties, lasting !== undefined, lasting);
const trackCT = (event: AddCashEventCT, properties?: Properties) => sendCTEvent(AddCashEventsCT[event], properties);

const kycStatus = () => getKycStatus(platformState().profileStore.kycStatusCode ?? KYC_STATUS_CODE.NOT_DONE);

const entryProperties = ({ src, from_screen, seasonPass = false, hasRecommendedH2H }: AddCashEntry) => ({
  src,
  from_screen,
  payment_experiment: 'NEW',
  season_pass: seasonPass,
  recommendedH2H_added: hasRecommendedH2H,
});

/** Returns the properties that engagement events about a deposit have in common. */
export const commonProperties = (deposit: DepositDraft) => ({
  amount: deposit.amount,
  user_type: deposit.userType,
  promo_applied: deposit.couponCode ? 'Y' : 'N',
  promocode: deposit.couponCode,
  amount_selected: deposit.lastAmountSelectedAction,
  recommended: deposit.selectedPackType,
  tag: deposit.offerType,
  ...entryProperties(deposit.entry),
});

/** `route`, `addCashType` and the player's A/B tests stay attached to all later events until add cash closes. */
const trackScreen = (event: AddCashEvent, { entry, kycRequired, userType }: DepositDraft) =>
  track(
    event,
    { kycRequired, walletBalance: platformState().profileStore.totalBalance, kycStatus: kycStatus(), userType },
    { route: entry.from_screen, addCashType: entry.src, ...TorvexPlatform.getAddCashExpInfo() },
  );

/** Sent before the configuration has loaded, so `user_type` is always "RU". */
export const trackAddCashLoad = (entry: AddCashEntry) =>
  trackCT('ADD_CASH_LOAD', { ...entryProperties(entry), src: entry.src ?? 'deeplink', user_type: 'RU' });

export const trackAddCashStarted = (deposit: DepositDraft) => trackScreen('MPF_STARTED_ADDING_CASH', deposit);

export function trackConfigurationLoaded(deposit: DepositDraft) {
  // The Play Store edition counts only players whose address is known.
  if (isAddressMissing()) return;
  trackScreen('MPF_ADD_CASH_PAGE_LOAD', deposit);
}

export const removeAddCashProperties = () =>
  removeGenericProperties([
    'route',
    'addCashType',
    'amountEdited',
    'hasSelectedPreferredMethod',
    'amountType',
    'dc_given',
    'ac_user_added',
    'gst_charged',
    'acs_added',
    'offer_id',
    'expName',
    'isUserPresent',
    'targetGroupName',
  ]);

export function trackBackPress(source_screen: 'AddCashLanding' | 'PaymentMethods') {
  track('MPF_GST_ADDCASH_BACK_BUTTON_CLICK', { source_screen });
  trackCT('GST_ADDCASH_BACK_BUTTON_CLICK', { source_screen });
}

export const trackReceiptBackPress = () =>
  track('MPF_GST_ADDCASH_BACK_BUTTON_CLICK', { source_screen: 'PaymentSuccess' });

const PACK_NAMES = { 'for you': 'bestForYou', 'best value': 'bestValue', others: 'Other' } as const;

export function trackPackSelected({ entry, userType }: DepositDraft, packValue: string, packType: PackType) {
  const properties = { packValue, userType, ...entryProperties(entry), packType: PACK_NAMES[packType] };
  track('MPF_SELECT_PACK', properties);
  trackCT('SELECT_PACK', properties);
}

export function trackTaxBlockShown() {
  trackAnalyticsEvent('WALLET_TDS', TdsEvents.MPF_ADDCASH_BLOCK_MODAL_SHOWN);
  sendCTEvent(TdsCertificateEventsCT.CT_ADDCASH_BLOCK_MODAL_SHOWN);
}

/** The player continues to the methods, or to the payment itself. */
export const trackAmountPassedChecks = (deposit: DepositDraft) =>
  trackCT('ADD_CASH_AMOUNT_NEW', { ...commonProperties(deposit), amountEdited: deposit.amountEdited });

export const trackMethodPicked = (modeSelected: string) => track('MPF_PAYMENT_MODE_CLICKED', { modeSelected });

export const trackUnknownApps = (unknownUPIApps: string[]) => track('MPF_UNKNOWN_UPI_APPS', { unknownUPIApps });

/** `cashAmount` is the amount paid, which may no longer be the one on the screen. */
const moneyProperties = ({ offer, kycRequired, couponCode }: DepositDraft, cashAmount: number) => ({
  cashAmount,
  ic: offer.instaCash,
  bonus: offer.bonus,
  couponApplied: couponCode !== undefined,
  totalCashAdded: offer.instaCash + cashAmount + offer.bonus,
  kycRequired,
  kycStatus: kycStatus(),
});

/** `hasSelectedPreferredMethod`: the player pays with the suggested method, not with another one. */
export function trackAmountConfirmed(deposit: DepositDraft, hasSelectedPreferredMethod = false) {
  const { breakdown, amountEdited, selectedPackType, userType } = deposit;
  track(
    'MPF_CONFIRMED_AMOUNT',
    { userType, ...moneyProperties(deposit, Number(deposit.amount)) },
    {
      amountEdited,
      hasSelectedPreferredMethod,
      amountType: selectedPackType ?? (amountEdited ? 'Custom' : 'for you'),
      dc_given: breakdown?.discountCredits,
      ac_user_added: breakdown?.inputAmount,
      gst_charged: breakdown?.totalTax,
      acs_added: breakdown?.transactionAmount,
      offer_id: deposit.offerId,
    },
  );
}

export const trackPaymentStarted = (deposit: DepositDraft, method: PayAnalyticsFields) =>
  trackCT('ADD_CASH_AMOUNT_PAY_MODE', { ...method, route: deposit.paymentRoute, ...commonProperties(deposit) });

export const trackOrderRequest = (deposit: DepositDraft, { instrument, subcategory }: PayAnalyticsFields) =>
  track('MPF_PAYMENT_INITIATED', {
    userType: deposit.userType,
    ...moneyProperties(deposit, Number(deposit.amount)),
    paymentMethod: instrument,
    paymentProvider: subcategory,
    initiatedTime: Date.now(),
  });

/** Sent when the SDK gets an order, or with the reason why there is none. `paymentMethod`: the SDK's name for it. */
export const trackOrderResponse = (answer: { orderId?: string; errorMessage?: string; paymentMethod?: unknown }) =>
  track('MPF_PAYMENT_ORDER_CREATED', { createdTime: Date.now(), ...answer });

export const trackCardStorageChoice = (isSecured: boolean) =>
  trackCT(isSecured ? 'CT_SECURE_TOKENIZATION' : 'CT_SKIP_TOKENIZATION');

/** The method of this payment, despite the name `lastPaymentData`. */
const methodProperties = ({ lastPaymentData }: DepositDraft) => ({
  paymentMethod: lastPaymentData?.displayConfig.pType,
  paymentProvider: lastPaymentData?.displayConfig.displayName,
});

export interface FailureDetails {
  paymentStatus: string;
  /** As reported by the payment SDK. */
  status?: string;
  orderId?: string;
  bankErrorMessage?: string;
}

export function failureProperties(deposit: DepositDraft, failure: FailureDetails) {
  const { paymentStatus, status, orderId, bankErrorMessage } = failure;
  return {
    ...moneyProperties(deposit, Number(deposit.amount)),
    paymentStatus,
    reason: bankErrorMessage ?? 'NA',
    response: { status, orderId, bankErrorMessage },
    ...methodProperties(deposit),
    userType: deposit.userType,
  };
}

export const trackPaymentFailed = (properties: ReturnType<typeof failureProperties>) =>
  track('MPF_ADD_CASH_FAILURE', properties);

export const successProperties = (deposit: DepositDraft, orderId: string) => ({
  ...moneyProperties(deposit, Number(deposit.amount)),
  orderId,
  currentBalance: platformState().profileStore.totalBalance + Number(deposit.amount),
  ...methodProperties(deposit),
  userType: deposit.userType,
});

export function trackPaymentSucceeded(properties: ReturnType<typeof successProperties>) {
  const { cashAmount: amount, userType } = properties;
  AppsflyerProvider.trackEvent(AttributionEvents.PURCHASE, {
    af_content_type: 'ADD_CASH',
    af_price: amount,
    af_currency: 'INR',
  });
  track('MPF_ADD_CASH_SUCCESS', properties);
  try {
    const event = userType === 'FTU' ? ConversionEvents.FIRST : ConversionEvents.LATER;
    FirebaseAnalyticsProvider.Instance.sendAnalyticEvent(event, { amount });
  } catch (error) {
    const { name, message, cause } = error as Error;
    track('MPF_ADD_CASH_FIREBASE_EVENT_FAILURE', { ...properties, name, message, cause });
  }
}

/** Sent for every result of the payment SDK. The reports read `fail_reason`; `status` is always false. */
export const trackPaymentSdkResult = (
  deposit: DepositDraft,
  { instrument, subcategory }: PayAnalyticsFields,
  times: PaymentTimes,
  { requestId, orderId, reason }: { requestId?: string; orderId: string; reason?: string },
) =>
  trackCT('PAY_CONFIRMATION', {
    ...times,
    requestId,
    orderId,
    instrument,
    subcategory,
    status: false,
    fail_reason: reason,
    route: deposit.paymentRoute,
    ...commonProperties(deposit),
  });

/** The amount on the screen differs from the amount paid. */
export const trackAmountMismatch = (properties: object) =>
  track('MPF_PROCEEDING_AMOUNT_MISSMATCH', properties as Properties);

/** The player opens add cash from the low-balance popup. */
export function trackOpenedFromLowBalance() {
  const properties = {
    // The name that the reports know, although this game is not rummy.
    src: 'RUMMY INSUFFICIENT',
    from_screen: 'LOW_BALANCE_POPUP',
    ...TorvexPlatform.getAddCashExpInfo(),
  };
  sendCTEvent(WalletEventsCT.ADD_CASH_INIT, properties);
  track('MPF_ADD_CASH_INITIATED', properties);
}

export function trackCreditsInfo(cta: 'view' | 'close') {
  track('MPF_GST_I_BUTTON_DC', { cta });
  trackCT('GST_I_BUTTON_DC', { cta });
}

export const trackAmountStepOpened = () => trackCT('ADD_CASH_PAGE_TYPE', { userId: platformState().authStore.userId });

/** The player leaves the amount field, or applies a promo code. */
export function trackCustomAmount(entry: AddCashEntry, userType: 'FTU' | 'RU', amount: string) {
  const properties = { userType, ...entryProperties(entry), amount };
  track('MPF_ENTER_CUSTOM_AMOUNT', properties);
  trackCT('ENTER_CUSTOM_AMOUNT', properties);
}

/** `old_amount`: the amount of the previous request. */
export function trackPacksRequest(amount: string, old_amount: string | undefined) {
  track('MPF_AC_EDIT_AMOUNT', { old_amount, current_amount: amount });
  track('MPF_AC_GST_BUYIN_BREAKUP_FETCH', { amountEntered: amount });
}

export const trackPacksResponse = (input_amount: string, success: boolean) =>
  track('MPF_AC_GST_BUYIN_BREAKUP_RESPONSE', { input_amount, success });

export const trackOfferDetailsRequest = () => track('MPF_ALL_OFFER_CLICK');

export function trackBreakdownToggle(cta: 'view' | 'close') {
  track('MPF_GST_BUYIN_VALUE_BREAKUP', { cta });
  trackCT('GST_BUYIN_VALUE_BREAKUP', { cta });
}

export function trackTaxInfo(cta: 'view' | 'close') {
  track('MPF_GST_I_BUTTON_GST', { cta });
  trackCT('GST_I_BUTTON_GST', { cta });
}
