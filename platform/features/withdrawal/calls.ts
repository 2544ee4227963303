import { acceptedBody, get, getErrorMessage, payloadOf, post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { isNo, proofByFlag, verdictOn } from '@/platform/core/http/verdictOn';
import { ANY_ID, fitted } from '@/platform/core/utils/fitted';
import { baseUrl } from '@/platform/core/utils/urls';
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
 * The withdrawal's calls. Their replies keep what they tell in different places: each is looked up and checked here, and
 * screens get a record that they can rely on, or undefined.
 */

const inQuery = (amount: number | string) => `withdrawalAmount=${encodeURIComponent(amount)}`;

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

interface AccountsAnswer {
  /** Undefined when they could not be loaded. */
  accounts?: WithdrawalAccounts;
  /** Told also with a record that is of no use otherwise. */
  blocks?: BlockFlags;
}

export async function getWithdrawalDetailList(): Promise<AccountsAnswer> {
  const reply = await get<ServerEnvelope>({ url: `${baseUrl()}api/user/withdrawal/accounts`, onlyReads: true });
  const record = fitted(ACCOUNTS, acceptedBody(reply)?.data);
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
    blocks: {
      isWithdrawBlocked: record.isWithdrawalBlocked ?? false,
      showWithdrawKyc: record.showWithdrawalKyc ?? false,
      showPaymentProof: record.showPaymentProof ?? false,
    },
  };
}

/** Figures without the amount that reaches the bank would ask for a withdrawal of nothing: they count as not told. */
export async function fetchTaxBreakdownInfo(userId: string, amount: string): Promise<TaxBreakdownInfo | undefined> {
  const reply = await post<ServerEnvelope<TaxBreakdownInfo>>({
    url: `${baseUrl()}bfm/tds/info`,
    data: { userId, amount },
  });
  const told = acceptedBody(reply)?.data;
  const figures = fitted({ w_amnt_rqst: 0, tds_final: 0, w_amnt_crdt: 0 }, told);
  if (!told?.id || !figures?.w_amnt_crdt) return undefined;
  return {
    ...told,
    w_amnt_rqst: figures.w_amnt_rqst ?? 0,
    tds_final: figures.tds_final ?? 0,
    w_amnt_crdt: figures.w_amnt_crdt,
  };
}

type NextStep = { step: 'options'; options: WithdrawalOption[] } | { step: 'offers' } | { step: 'tds' };

const OPTION = { isOfferFlow: true, totalAmount: 0, label: '', tdsDeducted: 0, netAmount: 0 };

/** How the amount can be withdrawn. Whenever the server does not tell: with the TDS that is due. */
export async function getWithdrawalOptionsData(amount: string): Promise<NextStep> {
  const reply = await get({ url: `${baseUrl()}bfm/api/withdrawal/offer-popup?${inQuery(amount)}`, onlyReads: true });
  const model = { showOfferPopUp: true, showTdsPage: true, withdrawalOptions: [OPTION] };
  const { showOfferPopUp, showTdsPage, withdrawalOptions = [] } = (reply.success && fitted(model, reply.body)) || {};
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

/** An offer that does not say what reaches the bank is none. */
function offersIn(pack: unknown): WithdrawalOffer[] {
  if (!Array.isArray(pack)) return [];
  return pack.flatMap((given) => {
    const offer = fitted(OFFER, given);
    const withdrawRequestId: number | string | undefined = given?.withdrawRequestId;
    if (!withdrawRequestId || !offer?.withdrawalAmount) return [];
    const { withdrawalAmount, offerType = OFFER_TYPE.REGULAR } = offer;
    return { ...offer, withdrawalAmount, offerType, withdrawRequestId };
  });
}

export async function getWithdrawalOptions(amount: number): Promise<WithdrawalOffers | undefined> {
  const reply = await get<{ regularPack?: unknown; boosterPack?: unknown }>({
    url: `${baseUrl()}bfm/api/withdrawal/offer-page?${inQuery(amount)}`,
  });
  if (!reply.success) return undefined;
  const regularPack = offersIn(reply.body.regularPack);
  const boosterPack = offersIn(reply.body.boosterPack);
  if (regularPack.length + boosterPack.length === 0) return undefined;
  return { ...fitted({ selectedOfferType: 0, recommendedOfferType: 0 }, reply.body), regularPack, boosterPack };
}

export interface WithdrawalRequestBody {
  /** What reaches the bank; as typed where there was no breakdown. */
  amount: number | string;
  isAccountVerificationCompForKycMandatory: true;
  /** Of the figures that the player has agreed to. */
  id: number | string | null;
  /** What leaves the winnings. */
  totalWithdrawalAmount?: number;
  offerType?: number;
  paymentMode: number;
  fullName?: string;
  accountNumber?: string;
  ifsc?: string;
  vpa?: string;
}

/** The figures that the player has agreed to. Without a confirmation there are none. */
export type AgreedFigures = Pick<WithdrawalRequestBody, 'amount' | 'id' | 'totalWithdrawalAmount' | 'offerType'> & {
  tdsDeducted?: number;
};

/** "unclear": no word of the server's has come that says whether there is a withdrawal now. */
export type CreationAnswer =
  | { outcome: 'created'; result: CreatedWithdrawal }
  | { outcome: 'refused'; errorCode?: number; errorMessage?: string }
  | { outcome: 'unclear' };

type CreationReply = ServerEnvelope<{ withdrwalRequestCreated?: unknown; result?: unknown } | null>;

const CREATED = { transactionId: ANY_ID, amount: 0, transactionStatusId: 0, message: '' };
const createdIn = ({ data }: CreationReply) => fitted(CREATED, data?.result);

export async function createWithdrawalRequest(data: WithdrawalRequestBody): Promise<CreationAnswer> {
  const reply = await post<CreationReply>({ url: `${baseUrl()}bfm/api/v2/withdrawal`, data });
  const isPlainYes = verdictOn(reply).verdict === 'accepted';
  const { verdict, words, code } = verdictOn<CreationReply>(reply, (body) => {
    const proof = proofByFlag(body.data?.withdrwalRequestCreated, createdIn(body)?.transactionId);
    // Beside it a friendly word refuses nothing: there may be a withdrawal.
    return proof === 'none' && isPlainYes ? 'part' : proof;
  });
  const result = reply.success ? createdIn(reply.body) : undefined;
  if (verdict === 'accepted' && result?.transactionId) {
    return { outcome: 'created', result: { ...result, transactionId: result.transactionId } };
  }
  if (verdict === 'refused') return { outcome: 'refused', errorCode: code, errorMessage: words };
  return { outcome: 'unclear' };
}

const askForWithdrawal = (id: WithdrawalId) =>
  get<ServerEnvelope<{ data?: unknown }>>({
    url: `${baseUrl()}bfm/api/withdrawal/${encodeURIComponent(id)}`,
    onlyReads: true,
  });

function withdrawalIn(payload?: { data?: unknown }): WithdrawalRecord | undefined {
  const record = fitted(WITHDRAWAL, payload?.data);
  return record?.transactionId ? { ...record, transactionId: record.transactionId } : undefined;
}

export const getWithdrawDetailsById = async (id: WithdrawalId) => withdrawalIn(payloadOf(await askForWithdrawal(id)));

/** For those who wait for the bank: the server has to say that all is well. */
export const getNewWithdrawal = async (id: WithdrawalId) =>
  withdrawalIn(acceptedBody(await askForWithdrawal(id))?.data);

export const cancelWithdrawalRequest = (id: WithdrawalId) =>
  post<ServerEnvelope>({ url: `${baseUrl()}bfm/api/withdrawal/cancel`, data: { id } });

/** The server may refuse in the usual envelope what it otherwise answers on the body itself. */
const isRefused = ({ status }: ServerEnvelope) => isNo(status?.success);

/** What the server makes of an account that the player adds. Undefined when it has not answered. */
export interface Verification {
  status?: number;
  displayMessage?: string;
}

export async function uploadBankDocument(
  account: Required<Pick<BankAccountEntry, 'name' | 'accountNumber' | 'ifsc'>>,
): Promise<Verification | undefined> {
  const reply = await post({ url: `${baseUrl()}api/wallet/verify/bank`, data: account });
  return reply.success && !isRefused(reply.body) ? fitted({ status: 0, displayMessage: '' }, reply.body) : undefined;
}

export type UpiVerification = (Verification & { upiValid?: boolean; errorMsg?: string }) | { failure: string };

export async function verifyUPIKyc(upiHandle: string): Promise<UpiVerification> {
  const reply = await post({ url: `${baseUrl()}api/upi/verify`, data: { upiHandle } });
  if (!reply.success) return { failure: reply.errorMessage };
  if (isRefused(reply.body)) return { failure: getErrorMessage(reply.body) };
  const model = { upiValid: true, errorMsg: '', status: 0, displayMessage: '' };
  return fitted(model, reply.body) ?? { failure: getErrorMessage() };
}

/** Against fraud; nobody waits for the answer. */
export const postUserDeviceInfo = (deviceInfo: string, withdrawCashDetails: object) =>
  post({ url: `${baseUrl()}api/auth/fraudDataDump`, data: { deviceInfo, data: { withdrawCashDetails } } });
