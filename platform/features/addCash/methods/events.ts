import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { platformState } from '@/platform/core/store/platformState';
import { getKycStatus } from '@/platform/core/utils/statuses';
import { AddCashEvents } from '../AddCashEvents';
import { AddCashEventsCT } from '../AddCashEventsCT';
import { offerValuesFor } from '../setup/addCashSetup';
import type { MethodStepProps } from '../stepProps';

/** Analytics events of the method step. They never contain anything that could be used to pay. */

export function methodsShown(props: MethodStepProps) {
  const { userType, amount, packOfferCashConfig, kycRequired, amountEdited, couponCode } = props;
  const cashAmount = Number(amount);
  const { instaCash: ic, bonus } = offerValuesFor(cashAmount, packOfferCashConfig);
  trackAnalyticsEvent('ADD_CASH', AddCashEvents.MPF_PAYMENT_METHOD_SCREEN_LOADED, {
    userType,
    cashAmount,
    ic,
    bonus,
    couponApplied: couponCode !== undefined,
    totalCashAdded: ic + cashAmount + bonus,
    kycRequired,
    kycStatus: getKycStatus(platformState().profileStore.kycStatusCode ?? KYC_STATUS_CODE.NOT_DONE),
    amountEdited,
  });
}

export function amountDetails(cta: 'view' | 'close') {
  trackAnalyticsEvent('ADD_CASH', AddCashEvents.MPF_GST_AC_AMOUNT_DETAILS, { cta });
  sendCTEvent(AddCashEventsCT.GST_AC_AMOUNT_DETAILS, { cta });
}

/** `bank` is set if its cards are not accepted. */
export const cardEntered = (bank?: string) =>
  sendCTEvent(AddCashEventsCT.ADDCASH_ADD_CARD, {
    status: bank ? 'failure' : 'success',
    failureReason: bank ? 'invalid bin' : '',
    cardType: bank ?? '',
  });

const payment_experiment = 'NEW';

export function paytmCodeWanted(mobileNumber: string, user_type: string) {
  trackAnalyticsEvent('ADD_CASH', AddCashEvents.MPF_PAYTM_LINK_CLICK, { gateway: 'PAYTM', mobileNumber });
  sendCTEvent(AddCashEventsCT.PAYTM_LINK_OTP_REQUEST, { defaultNumber: 'Y', user_type, payment_experiment });
}

export const paytmCodeEntered = (user_type: string) =>
  sendCTEvent(AddCashEventsCT.PAYTM_LINK_OTP_RECEIVE, { user_type, payment_experiment });

interface LinkFacts {
  user_type: string;
  mobileNumber: string;
  /** The number is the one in the player's profile. */
  isDefaultNumber: boolean;
  /** "" if the wallet was linked. */
  refusal: string;
}

export function paytmLinkAnswered({ user_type, mobileNumber, isDefaultNumber, refusal }: LinkFacts) {
  sendCTEvent(AddCashEventsCT.PAYTM_LINK, {
    user_type,
    defaultNumber: isDefaultNumber ? 'Y' : 'N',
    payment_experiment,
    success: refusal ? 'N' : 'Y',
    ...(refusal && { error_message: refusal }),
  });
  trackAnalyticsEvent('ADD_CASH', AddCashEvents.MPF_PAYTM_LINK_STATUS, { mobileNumber, success: !refusal });
}
