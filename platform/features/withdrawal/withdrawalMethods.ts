import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { COLORS } from '@/platform/core/theme/COLORS';
import { THEME } from '@/platform/core/theme/THEME';
import { type Destination, type WithdrawalAccounts, withdrawalModes } from './withdrawalRecords';

/** The bank whose accounts will soon take no money. */
const PAYTM_IFSC = 'PYTM';
export const isPaytmBank = (ifsc = '') => ifsc.includes(PAYTM_IFSC);

/** The methods whose card is on the screen: money goes nowhere else. */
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

/** Where the money goes unless the player says otherwise: where it went last, else the first UPI ID or account. */
export function presetDestination(accounts: WithdrawalAccounts, shown: ShownMethods): Destination | undefined {
  const last = getLastWithdrawalMethod(accounts);
  const [upi] = accounts.upiIds;
  const [bank] = accounts.bankAccounts;
  if (last && shown[last.method]) return last;
  if (upi && shown.upi) return { method: 'upi', entry: upi };
  return bank && shown.bank ? { method: 'bank', entry: bank } : undefined;
}

/** Tells one account from another. */
export const addressOf = ({ method, entry }: Destination): string =>
  method === 'bank' ? `${entry.accountNumber} ${entry.ifsc}` : entry.upiHandle;

const usableIn = ({ bankAccounts, upiIds }: WithdrawalAccounts, shown: ShownMethods): Destination[] => {
  const all = [
    ...upiIds.map((entry) => ({ method: 'upi', entry }) as const),
    ...bankAccounts.map((entry) => ({ method: 'bank', entry }) as const),
  ];
  return all.filter(({ method, entry }) => shown[method] && entry.status === KYC_STATUS_CODE.COMPLETED);
};

const listed = ({ bankAccounts, upiIds }: WithdrawalAccounts): string[] => [
  ...upiIds.map((entry) => addressOf({ method: 'upi', entry })),
  ...bankAccounts.map((entry) => addressOf({ method: 'bank', entry })),
];

/** After a new load: the account that has just been added, else the chosen one, as long as money can go there. */
export function nextDestination(
  accounts: WithdrawalAccounts,
  shown: ShownMethods,
  { before, chosen }: { before?: WithdrawalAccounts; chosen?: Destination },
): Destination | undefined {
  const usable = usableIn(accounts, shown);
  const known = before && listed(before);
  const added = known && usable.find((destination) => !known.includes(addressOf(destination)));
  const kept = chosen && usable.find((destination) => addressOf(destination) === addressOf(chosen));
  return added ?? kept ?? presetDestination(accounts, shown);
}

/** Short, but enough to know it by. */
export const nameOf = ({ method, entry }: Destination): string =>
  method === 'bank' ? `${entry.bankName || 'Other Bank'} ••${entry.accountNumber.slice(-4)}` : entry.upiHandle;

/** Hides all but the last four digits of each number in the text. */
export const maskedNo = (text: string): string => text.replace(/\d(?=\d{4})/g, '*');

/** How an account's status reads. */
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

/** Refusals that KYC does away with. */
export const KYC_REQUIRED_ON_THE_FLY = [4003, 4016, 4019, 4021, 4022, 4023];
const AMOUNT_WITHOUT_KYC = 4019;
const COUNT_WITHOUT_KYC = 4022;

/** Why the KYC popup comes, by the account's status and the refusal; undefined where neither says. */
export function getKycMessage(status?: number, errorCode?: number): string | undefined {
  const isInReview = status === KYC_STATUS_CODE.PENDING;
  if (errorCode === AMOUNT_WITHOUT_KYC) {
    const wanted = isInReview
      ? 'you need to verify your account. Account review may take up to 24 hours.'
      : 'you need to do KYC.';
    return `You have crossed the max lifetime withdrawal amount limit without KYC. To withdraw money, ${wanted}`;
  }
  if (errorCode === COUNT_WITHOUT_KYC) {
    const wanted = isInReview ? 'verify your account. Account review may take up to 24 hours.' : 'do KYC.';
    return `You have crossed the max lifetime withdrawal count limit without KYC, you have used your total withdrawals. To withdraw more you need to ${wanted}`;
  }
  return isInReview
    ? 'Your bank review may take up to 24 hours,\nOnce reviewed you can withdraw using this account.'
    : undefined;
}
