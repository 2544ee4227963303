import { acceptedBody, get, getErrorMessage, payloadOf, post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { isNo, proofByFlag, verdictOn } from '@/platform/core/http/verdictOn';
import { baseUrl } from '@/platform/core/utils/urls';
import { ANY_ID, validFields } from '@/platform/core/utils/validFields';
import {
  type BankAccountEntry,
  type BlockFlags,
  type CreatedWithdrawal,
  OFFER_TYPE,
  type TaxBreakdownInfo,
  type UpiIdEntry,
  WITHDRAWAL,
  type WithdrawalAccounts,
  type WithdrawalId,
  type WithdrawalOffer,
  type WithdrawalOffers,
  type WithdrawalOption,
  type WithdrawalRecord,
} from './withdrawalRecords';

/**
 * The server calls for withdrawals. Each response is validated here, so that screens get a record that they can rely
 * on, or undefined. The constants in capitals are models for `validFields`: only the types of their values matter.
 */

const amountQuery = (amount: number | string) => `withdrawalAmount=${encodeURIComponent(amount)}`;

const ACCOUNT = { name: '', bankImgUrl: '', status: 0, remark: '' };
const ACCOUNTS = {
  isValidRequest: true,
  isWithdrawAllowed: true,
  isWithdrawalBlocked: true,
  showWithdrawalKyc: true,
  showPaymentProof: true,
  isKycRequired: true,
  isOldFlow: true,
  minimumWithdrawalLimit: 0,
  maximumWithdrawalLimit: 0,
  maxWithdrawWithoutTds: 0,
  lfWithdrawalBalance: 0,
  enableBank: true,
  enableUPI: true,
  bankAccounts: [{ ...ACCOUNT, accountNumber: '', ifsc: '', bankName: '' }],
  upiIds: [{ ...ACCOUNT, upiHandle: '' }],
  lastWithdrawalDetails: { paymentMode: 0, accountNumber: '', upiHandle: '' },
};

interface AccountsResult {
  /** Undefined if the call failed or its data is marked as invalid. */
  accounts?: WithdrawalAccounts;
  /** These apply even if the rest of the data is marked as invalid. */
  blocks?: BlockFlags;
  isKycRequired?: boolean;
}

/** Returns the player's bank accounts, UPI IDs and limits, and whether withdrawals are blocked. */
export async function getWithdrawalDetailList(): Promise<AccountsResult> {
  const reply = await get<ServerEnvelope>({ url: `${baseUrl()}api/user/withdrawal/accounts`, onlyReads: true });
  const record = validFields(ACCOUNTS, acceptedBody(reply)?.data);
  if (!record) return {};
  const { bankAccounts = [], upiIds = [], isValidRequest, ...rest } = record;
  const accounts: WithdrawalAccounts = {
    ...rest,
    isKycRequired: rest.isKycRequired ?? false,
    isOldFlow: rest.isOldFlow ?? false,
    enableBank: rest.enableBank ?? false,
    enableUPI: rest.enableUPI ?? false,
    bankAccounts: bankAccounts.filter((entry: Partial<BankAccountEntry>) => entry.accountNumber),
    upiIds: upiIds.filter((entry: Partial<UpiIdEntry>) => entry.upiHandle),
  };
  return {
    accounts: isValidRequest ? accounts : undefined,
    isKycRequired: accounts.isKycRequired,
    blocks: {
      isWithdrawBlocked: record.isWithdrawalBlocked ?? false,
      showWithdrawKyc: record.showWithdrawalKyc ?? false,
      showPaymentProof: record.showPaymentProof ?? false,
    },
  };
}

/** Returns undefined without the amount that reaches the bank: the app would then request a withdrawal of nothing. */
export async function fetchTaxBreakdownInfo(userId: string, amount: string): Promise<TaxBreakdownInfo | undefined> {
  const reply = await post<ServerEnvelope<TaxBreakdownInfo>>({
    url: `${baseUrl()}bfm/tds/info`,
    data: { userId, amount },
  });
  const info = acceptedBody(reply)?.data;
  const figures = validFields({ w_amnt_rqst: 0, tds_final: 0, w_amnt_crdt: 0 }, info);
  if (!info?.id || !figures?.w_amnt_crdt) return undefined;
  return {
    ...info,
    w_amnt_rqst: figures.w_amnt_rqst ?? 0,
    tds_final: figures.tds_final ?? 0,
    w_amnt_crdt: figures.w_amnt_crdt,
  };
}

/**
 * The player confirms the TDS ("tds"), selects an offer that avoids it ("offers"), or first chooses between the two.
 */
type NextStep = { step: 'options'; options: WithdrawalOption[] } | { step: 'offers' } | { step: 'tds' };

const OPTION = { isOfferFlow: true, totalAmount: 0, label: '', tdsDeducted: 0, netAmount: 0 };

/** Returns the step that follows the withdraw screen in the GST wallet: "tds" unless the server says otherwise. */
export async function getWithdrawalOptionsData(amount: string): Promise<NextStep> {
  const reply = await get({
    url: `${baseUrl()}bfm/api/withdrawal/offer-popup?${amountQuery(amount)}`,
    onlyReads: true,
  });
  const model = { showOfferPopUp: true, showTdsPage: true, withdrawalOptions: [OPTION] };
  const {
    showOfferPopUp,
    showTdsPage,
    withdrawalOptions = [],
  } = (reply.success && validFields(model, reply.body)) || {};
  const options = withdrawalOptions.flatMap(({ totalAmount, tdsDeducted = 0, ...rest }: Partial<WithdrawalOption>) =>
    totalAmount ? [{ netAmount: totalAmount - tdsDeducted, ...rest, totalAmount, tdsDeducted }] : [],
  );
  if (showOfferPopUp && options.length > 0) return { step: 'options', options };
  return { step: showTdsPage === false ? 'offers' : 'tds' };
}

const OFFER = {
  offerType: 0,
  label: '',
  title: '',
  offerImgUrl: '',
  totalUserGainedAmount: 0,
  withdrawalAmount: 0,
  gsAmount: 0,
  bsAmount: 0,
  offerCredit: { ds: 0 },
  discountedWithdrawalFee: 0,
  bsProportion: 0,
  gsProportion: 0,
  requestedAmount: 0,
  tdsDeducted: 0,
  isYearEndWithdrawal: true,
};

/** Leaves out offers without the amount that reaches the bank. */
function validOffers(pack: unknown): WithdrawalOffer[] {
  if (!Array.isArray(pack)) return [];
  return pack.flatMap((entry) => {
    const offer = validFields(OFFER, entry);
    const withdrawRequestId: number | string | undefined = entry?.withdrawRequestId;
    if (!withdrawRequestId || !offer?.withdrawalAmount) return [];
    const { withdrawalAmount, offerType = OFFER_TYPE.REGULAR } = offer;
    return { ...offer, withdrawalAmount, offerType, withdrawRequestId };
  });
}

/** Returns the offers that avoid TDS, if there are any. `getWithdrawalOptionsData` says whether to show them. */
export async function getWithdrawalOptions(amount: number): Promise<WithdrawalOffers | undefined> {
  const reply = await get<{ regularPack?: unknown; boosterPack?: unknown }>({
    url: `${baseUrl()}bfm/api/withdrawal/offer-page?${amountQuery(amount)}`,
  });
  if (!reply.success) return undefined;
  const regularPack = validOffers(reply.body.regularPack);
  const boosterPack = validOffers(reply.body.boosterPack);
  if (regularPack.length + boosterPack.length === 0) return undefined;
  return { ...validFields({ selectedOfferType: 0, recommendedOfferType: 0 }, reply.body), regularPack, boosterPack };
}

export interface WithdrawalRequestBody {
  /** The amount that reaches the bank, or the typed amount if the player has not seen the TDS on it. */
  amount: number | string;
  /** Whether the account is verified. Always true, as the player can choose no other. */
  isAccountVerificationCompForKycMandatory: true;
  /** Identifies the TDS record or the offer that the player has confirmed. Null if there was no confirmation. */
  id: number | string | null;
  /** The amount deducted from the winnings. Sent only for the GST wallet. */
  totalWithdrawalAmount?: number;
  offerType?: number;
  paymentMode: number;
  fullName?: string;
  accountNumber?: string;
  ifsc?: string;
  vpa?: string;
}

/**
 * The amounts that the player has confirmed. If there was no confirmation, there is only `amount`, and `id` is null.
 */
export type ConfirmedAmounts = Pick<WithdrawalRequestBody, 'amount' | 'id' | 'totalWithdrawalAmount' | 'offerType'> & {
  /** Used only for analytics. */
  tdsDeducted?: number;
};

/** "unclear": the server has not said whether a withdrawal was created. */
export type CreationResult =
  | { outcome: 'created'; result: CreatedWithdrawal }
  | { outcome: 'refused'; errorCode?: number; errorMessage?: string }
  | { outcome: 'unclear' };

type CreationReply = ServerEnvelope<{ withdrwalRequestCreated?: unknown; result?: unknown } | null>;

const CREATED = { transactionId: ANY_ID, amount: 0, transactionStatusId: 0, message: '' };
const createdWithdrawalIn = ({ data }: CreationReply) => validFields(CREATED, data?.result);

export async function createWithdrawalRequest(data: WithdrawalRequestBody): Promise<CreationResult> {
  const reply = await post<CreationReply>({ url: `${baseUrl()}bfm/api/v2/withdrawal`, data });
  const reportsSuccess = verdictOn(reply).verdict === 'accepted';
  const { verdict, words, code } = verdictOn<CreationReply>(reply, (body) => {
    const proof = proofByFlag(body.data?.withdrwalRequestCreated, createdWithdrawalIn(body)?.transactionId);
    // A response that reports success without proof is unclear, as a withdrawal may exist. With "part", `verdictOn`
    // returns "unclear". With "none", it would mistake a success message for the reason of a refusal.
    return proof === 'none' && reportsSuccess ? 'part' : proof;
  });
  const result = reply.success ? createdWithdrawalIn(reply.body) : undefined;
  if (verdict === 'accepted' && result?.transactionId) {
    return { outcome: 'created', result: { ...result, transactionId: result.transactionId } };
  }
  if (verdict === 'refused') return { outcome: 'refused', errorCode: code, errorMessage: words };
  return { outcome: 'unclear' };
}

const fetchWithdrawal = (id: WithdrawalId) =>
  get<ServerEnvelope<{ data?: unknown }>>({
    url: `${baseUrl()}bfm/api/withdrawal/${encodeURIComponent(id)}`,
    onlyReads: true,
  });

function withdrawalIn(payload?: { data?: unknown }): WithdrawalRecord | undefined {
  const record = validFields(WITHDRAWAL, payload?.data);
  return record?.transactionId ? { ...record, transactionId: record.transactionId } : undefined;
}

export const getWithdrawDetailsById = async (id: WithdrawalId) => withdrawalIn(payloadOf(await fetchWithdrawal(id)));

/** For polling a new withdrawal. Unlike `getWithdrawDetailsById`, needs an explicit success flag. */
export const getNewWithdrawal = async (id: WithdrawalId) => withdrawalIn(acceptedBody(await fetchWithdrawal(id))?.data);

export const cancelWithdrawalRequest = (id: WithdrawalId) =>
  post<ServerEnvelope>({ url: `${baseUrl()}bfm/api/withdrawal/cancel`, data: { id } });

/** The two calls that verify an account return their result without an envelope, but refusals may have one. */
const isRefused = ({ status }: ServerEnvelope) => isNo(status?.success);

/** The result of the server's check of an account that the player adds. */
export interface Verification {
  /** A value of KYC_STATUS_CODE. */
  status?: number;
  displayMessage?: string;
}

/** Adds a bank account. Returns undefined if the call failed. A rejected account has the status REJECTED. */
export async function uploadBankDocument(
  account: Required<Pick<BankAccountEntry, 'name' | 'accountNumber' | 'ifsc'>>,
): Promise<Verification | undefined> {
  const reply = await post({ url: `${baseUrl()}api/wallet/verify/bank`, data: account });
  return reply.success && !isRefused(reply.body)
    ? validFields({ status: 0, displayMessage: '' }, reply.body)
    : undefined;
}

export type UpiVerification = (Verification & { upiValid?: boolean; errorMsg?: string }) | { failure: string };

/** Adds a UPI ID. */
export async function verifyUPIKyc(upiHandle: string): Promise<UpiVerification> {
  const reply = await post({ url: `${baseUrl()}api/upi/verify`, data: { upiHandle } });
  if (!reply.success) return { failure: reply.errorMessage };
  if (isRefused(reply.body)) return { failure: getErrorMessage(reply.body) };
  const model = { upiValid: true, errorMsg: '', status: 0, displayMessage: '' };
  return validFields(model, reply.body) ?? { failure: getErrorMessage() };
}

/** Reports a withdrawal and the device to fraud detection. Nothing waits for the response. */
export const postUserDeviceInfo = (deviceInfo: string, withdrawCashDetails: object) =>
  post({ url: `${baseUrl()}api/auth/fraudDataDump`, data: { deviceInfo, data: { withdrawCashDetails } } });
