import { get, post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import type { ApiResult } from '@/platform/core/http/ApiResult';
import { proofOf, type Verdict, verdictOn } from '@/platform/core/http/verdictOn';
import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { baseUrl } from '@/platform/core/utils/urls';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { PayRequest } from './payment/GetJuspayInitiate';
import type {
  AddCashConfig,
  CardCheck,
  OfferPack,
  OfferRange,
  OrderDetails,
  PaymentFlow,
  PaymentOrder,
  SavedWallet,
} from './records';

/** Builds a URL when a call is made, as the base URL is not set yet while the modules load. */
const url = (path: string) => baseUrl() + path;
const paymentServiceUrl = (path: string) => url(`api/paymentservice/${path}`);
const encoded = encodeURIComponent;

/** The payment service puts its own status and result into `data`. It may refuse with HTTP status 200. */
export type ServiceReply<Result> = ServerEnvelope<{
  status?: { statusCode?: number; errorMessage?: string };
  data?: (Result & { success?: boolean; errorMessage?: string }) | null;
}>;

type ResultOf<Result> = NonNullable<NonNullable<ServiceReply<Result>['data']>['data']>;

interface ServiceOutcome<Result> extends Pick<Verdict, 'verdict' | 'code'> {
  /** What the call returned on success, if anything. */
  result?: ResultOf<Result>;
  /** Tells the player why the call was refused, or only that something went wrong. "" on success. */
  refusal: string;
}

/**
 * Interprets a response of the payment service. `isProof` checks that the call had an effect, if the service may report
 * success although nothing was done.
 */
export function serviceOutcome<Result>(
  reply: ApiResult<ServiceReply<Result>>,
  isProof?: (result: ResultOf<Result>) => unknown,
): ServiceOutcome<Result> {
  const proofIn = ({ data }: ServiceReply<Result>) => proofOf(data?.data && isProof?.(data.data));
  const { verdict, words: serverMessage, code } = verdictOn(reply, isProof && proofIn);
  if (reply.success && verdict === 'accepted') {
    return { verdict, result: reply.body.data?.data ?? undefined, refusal: '' };
  }
  const errorMessage = reply.success ? '' : reply.errorMessage;
  return {
    verdict,
    code,
    refusal: serverMessage || errorMessage || languagesJson.getValue('errorMessage', 'errorTryAgain'),
  };
}

/** Returns how much the player has deposited today and this month. */
export const fetchAddCashAmounts = () =>
  get<ServiceReply<{ dailyAddCashAmount?: number; monthlyAddCashAmount?: number }>>({
    url: paymentServiceUrl('add-cash-usage'),
    onlyReads: true,
  });

export const getAddCashConfig = () =>
  get<ServerEnvelope<AddCashConfig>>({ url: paymentServiceUrl('getAddCashOffer'), onlyReads: true });

export const getPaymentConfig = () =>
  get<Incomplete<PaymentConfig>>({ url: url('cacheApi/paymentservice/config/fetch'), onlyReads: true });

/**
 * Returns what an offer gives for each amount. The call has failed if `status.errors` exists, even as an empty list.
 */
export const getAddCashKnowMoreData = (offerId: string) =>
  get<KnowMoreReply>({ url: url(`api/getAddCashOffer/KnowMore/${encoded(offerId)}`), onlyReads: true });

/** Returns packs to choose from, one of them for `amount`. `isTaxInclusive`: whether `amount` includes the tax. */
export const getAddCashOfferPacks = (amount: string | number = '', packCount = 4, isTaxInclusive = true) =>
  get<ServiceReply<OfferPack[]>>({
    url: paymentServiceUrl(
      `add-cash/offer-pack?amount=${encoded(amount)}&isTaxInclusive=${isTaxInclusive}&packCount=${packCount}`,
    ),
    onlyReads: true,
  });

export const getAddCashPromos = () => get<PromoReply[]>({ url: url('api/addCash/getAllPromocodes'), onlyReads: true });

export const validatePromoCode = (code: string) =>
  get<PromoCheck>({ url: url(`api/addCash/validate/${encoded(code)}`), onlyReads: true });

const PAY_VERSIONS: Record<PaymentFlow, string> = { gst: 'v4', classic: 'v3' };

/** Creates the order that the payment SDK then pays. */
export const initiatePaymentOrder = (data: PayRequest, flow: PaymentFlow) =>
  post<ServiceReply<PaymentOrder>>({
    url: paymentServiceUrl(`${PAY_VERSIONS[flow]}/payment/user/pay`),
    data,
  });

export const getOrderDetailsById = (orderId: string) =>
  get<ServiceReply<OrderDetails>>({
    url: paymentServiceUrl(`v4/order/details/${encoded(orderId)}`),
    onlyReads: true,
  });

export const getInvoicePdfLink = (orderId: string) =>
  get<ServiceReply<{ result?: { invoicePdfLink?: string } }>>({
    url: paymentServiceUrl(`v4/invoice/link?orderId=${encoded(orderId)}`),
    onlyReads: true,
  });

export const postUserDeviceInfo = (data: {
  deviceId: string;
  data: { addCashDetails: { juspayOrderId: string | number } };
}) => post({ url: url('api/auth/fraudDataDump'), data });

export const sendError = (errorDetails: object) =>
  post({ url: url('api/error'), data: JSON.stringify({ errorDetails }) });

export const refreshWalletToken = (data: { walletId: string }) =>
  post<ServiceReply<SavedWallet>>({ url: paymentServiceUrl('v2/wallet/refresh'), data });

/** Starts linking a Paytm wallet: sends a one-time code to its number. */
export const getOTPForPaytm = (data: { gateway: 'PAYTM'; mobileNumber: string }) =>
  post<ServiceReply<{ wallet_id?: string }>>({ url: paymentServiceUrl('v2/wallet/create'), data });

/** Links the Paytm wallet with the one-time code. */
export const linkPayment = (data: { walletId: string; otp: string }) =>
  post<ServiceReply<object>>({ url: paymentServiceUrl('v2/wallet/link'), data });

export const delinkPaytm = (data: { walletId: string }) =>
  post<ServiceReply<object>>({ url: paymentServiceUrl('v2/wallet/delink'), data });

/** The card number has no spaces; month and year look like "07/29". */
export const validateCard = (data: { cardNumber: string; monthAndYear: string }) =>
  post<ServiceReply<CardCheck>>({ url: paymentServiceUrl('v2/card/validate'), data });

export const deleteCard = (data: { cardToken: string; cardFingerprint: string }) =>
  post<ServiceReply<{ success?: boolean }>>({ url: paymentServiceUrl('v2/card/remove'), data });

/** A cell contains a range of amounts, a percentage with its maximum in rupees, or a text. */
interface KnowMoreCell {
  range?: [low?: number, high?: number];
  percent?: number;
  upto?: number;
  text?: string;
}

/** What an offer gives for each amount, as a table. */
export interface KnowMoreReply {
  status?: { errors?: unknown[] };
  /** The keys of the columns. */
  header?: string[];
  content?: Record<string, KnowMoreCell[] | undefined>;
  numOfRows?: number;
  /** Terms and conditions. */
  tnc?: string | string[];
  img?: string;
}

export interface PromoReply {
  code?: string;
  offer?: string;
  description?: string;
  details?: string[];
  img?: string;
}

export interface PromoCheck {
  isOfferAvailable?: boolean;
  /** 1: the code has its own offer ranges, 2: it has only a message. */
  type?: number;
  addCashOfferBreakupList?: OfferRange[];
  offerText?: string;
  offerId?: string;
  offerMsg?: string;
  errorMsg?: string;
}
