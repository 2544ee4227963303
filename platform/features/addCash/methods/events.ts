import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { platformState } from '@/platform/core/store/platformState';
import { getKycStatus } from '@/platform/core/utils/statuses';
import { AddCashEvents } from '../AddCashEvents';
import { AddCashEventsCT } from '../AddCashEventsCT';
import { offerValuesFor } from '../setup/addCashSetup';
import type { MethodStepProps } from '../stepProps';

/** Analytics events of the list of payment methods and its forms. They never contain data that could be used to pay. */

export function trackMethodListShown(props: MethodStepProps) {
  const { userType, amount, packOfferCashConfig, kycRequired, amountEdited, couponCode } = props;
  const cashAmount = Number(amount);
  const { instaCash, bonus } = offerValuesFor(cashAmount, packOfferCashConfig);
  trackAnalyticsEvent('ADD_CASH', AddCashEvents.MPF_PAYMENT_METHOD_SCREEN_LOADED, {
    userType,
    cashAmount,
    ic: instaCash,
    bonus,
    couponApplied: couponCode !== undefined,
    totalCashAdded: instaCash + cashAmount + bonus,
    kycRequired,
    kycStatus: getKycStatus(platformState().profileStore.kycStatusCode ?? KYC_STATUS_CODE.NOT_DONE),
    amountEdited,
  });
}

export function trackAmountDetails(cta: 'view' | 'close') {
  trackAnalyticsEvent('ADD_CASH', AddCashEvents.MPF_GST_AC_AMOUNT_DETAILS, { cta });
  sendCTEvent(AddCashEventsCT.GST_AC_AMOUNT_DETAILS, { cta });
}

/** Called when a new card was accepted, or when its number belongs to an unsupported bank. */
export const trackNewCard = (unsupportedBank?: string) =>
  sendCTEvent(AddCashEventsCT.ADDCASH_ADD_CARD, {
    status: unsupportedBank ? 'failure' : 'success',
    failureReason: unsupportedBank ? 'invalid bin' : '',
    cardType: unsupportedBank ?? '',
  });

const payment_experiment = 'NEW';

/** `mobileNumber` is always the one in the player's profile (`defaultNumber`). */
export function trackPaytmCodeRequest(mobileNumber: string, user_type: string) {
  trackAnalyticsEvent('ADD_CASH', AddCashEvents.MPF_PAYTM_LINK_CLICK, { gateway: 'PAYTM', mobileNumber });
  sendCTEvent(AddCashEventsCT.PAYTM_LINK_OTP_REQUEST, { defaultNumber: 'Y', user_type, payment_experiment });
}

export const trackPaytmCodeSubmitted = (user_type: string) =>
  sendCTEvent(AddCashEventsCT.PAYTM_LINK_OTP_RECEIVE, { user_type, payment_experiment });

interface PaytmLinkResult {
  user_type: string;
  mobileNumber: string;
  /** The number is the one in the player's profile. */
  isDefaultNumber: boolean;
  /** Why linking failed, or that its outcome is unknown; "" if the wallet was linked. */
  refusal: string;
}

export function trackPaytmLinkResult({ user_type, mobileNumber, isDefaultNumber, refusal }: PaytmLinkResult) {
  sendCTEvent(AddCashEventsCT.PAYTM_LINK, {
    user_type,
    defaultNumber: isDefaultNumber ? 'Y' : 'N',
    payment_experiment,
    success: refusal ? 'N' : 'Y',
    ...(refusal && { error_message: refusal }),
  });
  trackAnalyticsEvent('ADD_CASH', AddCashEvents.MPF_PAYTM_LINK_STATUS, { mobileNumber, success: !refusal });
}
