import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { COLORS } from '@/platform/core/theme/COLORS';
import { THEME } from '@/platform/core/theme/THEME';
import { type Destination, type WithdrawalAccounts, withdrawalModes } from './withdrawalRecords';

/** In the IFSC of all accounts at the Paytm bank, which will soon accept no more money. */
const PAYTM_IFSC = 'PYTM';
export const isPaytmBank = (ifsc = '') => ifsc.includes(PAYTM_IFSC);

/** Which methods the withdraw screen shows. Money can only be sent to these. */
interface ShownMethods {
  upi: boolean;
  bank: boolean;
}

function getLastWithdrawalMethod({ lastWithdrawalDetails, bankAccounts, upiIds }: WithdrawalAccounts) {
  const { paymentMode, accountNumber, upiHandle } = lastWithdrawalDetails ?? {};
  const bank = bankAccounts.find((entry) => entry.accountNumber === accountNumber);
  const upi = upiIds.find((entry) => entry.upiHandle === upiHandle);
  if (paymentMode === withdrawalModes.bank && bank) return { method: 'bank', entry: bank } as const;
  if (paymentMode === withdrawalModes.upi && upi) return { method: 'upi', entry: upi } as const;
  return undefined;
}

/** Returns the preselected destination: the last one used, or else the first UPI ID or bank account. */
export function presetDestination(accounts: WithdrawalAccounts, shown: ShownMethods): Destination | undefined {
  const last = getLastWithdrawalMethod(accounts);
  const [upi] = accounts.upiIds;
  const [bank] = accounts.bankAccounts;
  if (last && shown[last.method]) return last;
  if (upi && shown.upi) return { method: 'upi', entry: upi };
  return bank && shown.bank ? { method: 'bank', entry: bank } : undefined;
}

/** Returns a text that identifies the destination. */
export const destinationId = ({ method, entry }: Destination): string =>
  method === 'bank' ? `${entry.accountNumber} ${entry.ifsc}` : entry.upiHandle;

const usableDestinations = ({ bankAccounts, upiIds }: WithdrawalAccounts, shown: ShownMethods): Destination[] => {
  const all = [
    ...upiIds.map((entry) => ({ method: 'upi', entry }) as const),
    ...bankAccounts.map((entry) => ({ method: 'bank', entry }) as const),
  ];
  return all.filter(({ method, entry }) => shown[method] && entry.status === KYC_STATUS_CODE.COMPLETED);
};

const allDestinationIds = ({ bankAccounts, upiIds }: WithdrawalAccounts): string[] => [
  ...upiIds.map((entry) => destinationId({ method: 'upi', entry })),
  ...bankAccounts.map((entry) => destinationId({ method: 'bank', entry })),
];

interface BeforeReload {
  before?: WithdrawalAccounts;
  chosen?: Destination;
  /** The player has tapped `chosen` since they came to the screen, so a new account does not replace it. */
  isJustTapped?: boolean;
}

/**
 * Returns the destination after a reload: the account that the player has just tapped, else a new one, else the chosen
 * one, else the preset one.
 */
export function nextDestination(
  accounts: WithdrawalAccounts,
  shown: ShownMethods,
  { before, chosen, isJustTapped }: BeforeReload,
): Destination | undefined {
  const usable = usableDestinations(accounts, shown);
  const knownIds = before && allDestinationIds(before);
  const added = knownIds && usable.find((destination) => !knownIds.includes(destinationId(destination)));
  const kept = chosen && usable.find((destination) => destinationId(destination) === destinationId(chosen));
  return (isJustTapped && kept) || added || kept || presetDestination(accounts, shown);
}

/** A short name that is enough to recognise the account. */
export const destinationName = ({ method, entry }: Destination): string =>
  method === 'bank' ? `${entry.bankName || 'Other Bank'} ••${entry.accountNumber.slice(-4)}` : entry.upiHandle;

/** Hides all but the last four digits of each number in the text. */
export const maskedNo = (text: string): string => text.replace(/\d(?=\d{4})/g, '*');

/** Returns the text and colour for the status of an account, a value of KYC_STATUS_CODE. */
export function getProperties(status?: number): { title: string; txtColor: string } {
  switch (status) {
    case KYC_STATUS_CODE.PENDING:
      return { title: 'In Review', txtColor: COLORS.anakiwa };
    case KYC_STATUS_CODE.COMPLETED:
      return { title: 'Verified', txtColor: THEME.success };
    case KYC_STATUS_CODE.REJECTED:
      return { title: 'Failed', txtColor: THEME.danger };
    default:
      return { title: 'Not Verified', txtColor: COLORS.orange5 };
  }
}

/** The error codes with which the server refuses withdrawals until the player has completed KYC. */
export const KYC_REQUIRED_ON_THE_FLY = [4003, 4016, 4019, 4021, 4022, 4023];
/** The player has withdrawn as much, or as often, as is allowed without KYC. */
const AMOUNT_WITHOUT_KYC = 4019;
const COUNT_WITHOUT_KYC = 4022;

/** Returns why KYC is needed, based on the account's status and the refusal; undefined if neither explains it. */
export function getKycMessage(status?: number, errorCode?: number): string | undefined {
  const isInReview = status === KYC_STATUS_CODE.PENDING;
  if (errorCode === AMOUNT_WITHOUT_KYC) {
    const action = isInReview
      ? 'you need to verify your account. Account review may take up to 24 hours.'
      : 'you need to do KYC.';
    return `You have crossed the max lifetime withdrawal amount limit without KYC. To withdraw money, ${action}`;
  }
  if (errorCode === COUNT_WITHOUT_KYC) {
    const action = isInReview ? 'verify your account. Account review may take up to 24 hours.' : 'do KYC.';
    return `You have crossed the max lifetime withdrawal count limit without KYC, you have used your total withdrawals. To withdraw more you need to ${action}`;
  }
  return isInReview
    ? 'Your bank review may take up to 24 hours,\nOnce reviewed you can withdraw using this account.'
    : undefined;
}
