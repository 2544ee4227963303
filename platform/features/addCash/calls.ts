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
  AddCashDetails,
  CardCheck,
  OfferRange,
  OrderDetails,
  PaymentFlow,
  PaymentOrder,
  SavedWallet,
} from './records';

/** Addresses are read at the call: the registry is filled after the modules have loaded. */
const url = (path: string) => baseUrl() + path;
const service = (path: string) => url(`api/paymentservice/${path}`);
const encoded = encodeURIComponent;

/** The payment service's own status and result stand in the reply's `data`; a refusal may come with status 200. */
export type ServiceReply<Result> = ServerEnvelope<{
  status?: { statusCode?: number; errorMessage?: string };
  data?: (Result & { success?: boolean; errorMessage?: string }) | null;
}>;

type ResultOf<Result> = NonNullable<NonNullable<ServiceReply<Result>['data']>['data']>;

interface ServiceOutcome<Result> extends Pick<Verdict, 'verdict' | 'code'> {
  /** Of what was done; some calls leave none. */
  result?: ResultOf<Result>;
  /** For the player: why it was not done, or that nobody knows. "" when it was. */
  refusal: string;
}

/** What became of a call to the payment service. `isProof`: the result without which nothing was done. */
export function serviceOutcome<Result>(
  reply: ApiResult<ServiceReply<Result>>,
  isProof?: (result: ResultOf<Result>) => unknown,
): ServiceOutcome<Result> {
  const proofIn = ({ data }: ServiceReply<Result>) => proofOf(data?.data && isProof?.(data.data));
  const { verdict, words, code } = verdictOn(reply, isProof && proofIn);
  if (reply.success && verdict === 'accepted') {
    return { verdict, result: reply.body.data?.data ?? undefined, refusal: '' };
  }
  const ownWords = reply.success ? '' : reply.errorMessage;
  return { verdict, code, refusal: words || ownWords || languagesJson.getValue('errorMessage', 'errorTryAgain') };
}

export const fetchAddCashAmounts = () =>
  get<ServiceReply<{ dailyAddCashAmount?: number; monthlyAddCashAmount?: number }>>({
    url: service('add-cash-usage'),
    onlyReads: true,
  });

export const getAddCashConfig = () =>
  get<ServerEnvelope<AddCashConfig>>({ url: service('getAddCashOffer'), onlyReads: true });

export const getPaymentConfig = () =>
  get<Incomplete<PaymentConfig>>({ url: url('cacheApi/paymentservice/config/fetch'), onlyReads: true });

/** The table of an offer; a list of errors in its status, even an empty one, is a failure. */
export const getAddCashKnowMoreData = (offerId: string) =>
  get<KnowMoreReply>({ url: url(`api/getAddCashOffer/KnowMore/${encoded(offerId)}`), onlyReads: true });

/** Amounts include the tax. Among the packs there is one for the amount itself. */
export const getAddCashOfferPacks = (amount: string | number = '', packCount = 4, isTaxInclusive = true) =>
  get<ServiceReply<AddCashDetails[]>>({
    url: service(
      `add-cash/offer-pack?amount=${encoded(amount)}&isTaxInclusive=${isTaxInclusive}&packCount=${packCount}`,
    ),
    onlyReads: true,
  });

export const getAddCashPromos = () => get<PromoReply[]>({ url: url('api/addCash/getAllPromocodes'), onlyReads: true });

export const validatePromoCode = (code: string) =>
  get<PromoCheck>({ url: url(`api/addCash/validate/${encoded(code)}`), onlyReads: true });

/** An order that comes later than this is never paid. */
const PAY_PATIENCE_MS = 20_000;

const PAY_VERSIONS: Record<PaymentFlow, string> = { gst: 'v4', classic: 'v3' };

export const initiatePaymentOrder = (data: PayRequest, flow: PaymentFlow) =>
  post<ServiceReply<PaymentOrder>>({
    url: service(`${PAY_VERSIONS[flow]}/payment/user/pay`),
    data,
    timer: PAY_PATIENCE_MS,
  });

/** The player waits for it, and there is something to show without it. */
const ORDER_PATIENCE_MS = 5_000;

export const getOrderDetailsById = (orderId: string) =>
  get<ServiceReply<OrderDetails>>({
    url: service(`v4/order/details/${encoded(orderId)}`),
    timer: ORDER_PATIENCE_MS,
    onlyReads: true,
  });

export const getInvoicePdfLink = (orderId: string) =>
  get<ServiceReply<{ result?: { invoicePdfLink?: string } }>>({
    url: service(`v4/invoice/link?orderId=${encoded(orderId)}`),
    onlyReads: true,
  });

export const postUserDeviceInfo = (data: {
  deviceId: string;
  data: { addCashDetails: { juspayOrderId: string | number } };
}) => post({ url: url('api/auth/fraudDataDump'), data });

/** The body is a text, not a record. */
export const sendError = (errorDetails: object) =>
  post({ url: url('api/error'), data: JSON.stringify({ errorDetails }) });

export const refreshWalletToken = (data: { walletId: string }) =>
  post<ServiceReply<SavedWallet>>({ url: service('v2/wallet/refresh'), data });

/** The code goes to the number. */
export const getOTPForPaytm = (data: { gateway: 'PAYTM'; mobileNumber: string }) =>
  post<ServiceReply<{ wallet_id?: string }>>({ url: service('v2/wallet/create'), data });

export const linkPayment = (data: { walletId: string; otp: string }) =>
  post<ServiceReply<object>>({ url: service('v2/wallet/link'), data });

export const delinkPaytm = (data: { walletId: string }) =>
  post<ServiceReply<object>>({ url: service('v2/wallet/delink'), data });

/** The number without blanks, the month and year as "07/29". */
export const validateCard = (data: { cardNumber: string; monthAndYear: string }) =>
  post<ServiceReply<CardCheck>>({ url: service('v2/card/validate'), data });

export const deleteCard = (data: { cardToken: string; cardFingerprint: string }) =>
  post<ServiceReply<{ success?: boolean }>>({ url: service('v2/card/remove'), data });

interface KnowMoreCell {
  range?: [low?: number, high?: number];
  percent?: number;
  upto?: number;
  text?: string;
}

export interface KnowMoreReply {
  status?: { errors?: unknown[] };
  /** The columns' keys. */
  header?: string[];
  content?: Record<string, KnowMoreCell[] | undefined>;
  numOfRows?: number;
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
  /** 1: it has offer ranges of its own, 2: a message. */
  type?: number;
  addCashOfferBreakupList?: OfferRange[];
  offerText?: string;
  offerId?: string;
  offerMsg?: string;
  errorMsg?: string;
}
