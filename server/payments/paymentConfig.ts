import { rupees } from '../ledger/ledger';
import { MIN_DEPOSIT } from './depositLimits';

export const PAYMENT_CONFIG = 'payment_config_new';

const AVAILABLE = { display: true, disabled: false, msg: '' };
const AVAILABLE_METHOD = { ...AVAILABLE, OS: ['ios', 'android'] };

/** The payment apps that players can choose. This server reports all of them as installed. */
const UPI_APPS = [
  ['GOOGLEPAY', 'Google Pay', 'com.google.android.apps.nbu.paisa.user', 'gpay'],
  ['PHONEPE', 'PhonePe', 'com.phonepe.app', 'phonepe'],
  ['PAYTM', 'Paytm', 'net.one97.paytm', 'paytmmp'],
  ['AMAZONPAY', 'Amazon Pay', 'in.amazon.mShop.android.shopping', 'NA'],
  ['BHIM', 'BHIM', 'in.org.npci.upiapp', 'bhim'],
].map(([paymentMethod, displayName, pkgId, iOSPkgId]) => ({
  ...AVAILABLE_METHOD,
  paymentMethod,
  displayName,
  pkgId,
  iOSPkgId,
}));

/** Returns the payment apps that count as installed. "NA" marks those that cannot be used on iOS. */
export const installedApps = (isIphone: boolean) =>
  UPI_APPS.map(({ displayName, pkgId, iOSPkgId }) => ({
    appName: displayName,
    packageName: isIphone ? iOSPkgId : pkgId,
  })).filter(({ packageName }) => packageName !== 'NA');

const UPI_ID = { ...AVAILABLE_METHOD, paymentMethod: 'COLLECT', displayName: 'UPI ID', maxAmountLimit: 5_000 };

const WALLETS = [
  { ...AVAILABLE_METHOD, paymentMethod: 'PAYTM', displayName: 'Paytm' },
  { ...AVAILABLE_METHOD, paymentMethod: 'PHONEPE', displayName: 'PhonePe' },
  { ...AVAILABLE_METHOD, paymentMethod: 'AMAZONPAY', displayName: 'Amazon Pay', showUnderOtherWallets: true },
  { ...AVAILABLE_METHOD, paymentMethod: 'MOBIKWIK', displayName: 'Mobikwik', showUnderOtherWallets: true },
];

/** Returns the display name of a payment app or a wallet. */
export const appName = (code: string) =>
  [...UPI_APPS, ...WALLETS].find(({ paymentMethod }) => paymentMethod === code)?.displayName ?? code;

const BANKS: [code: string, name: string, shortName: string, isOutOfOrder?: boolean][] = [
  ['SBI', 'State Bank of India', 'SBI'],
  ['ICICI', 'ICICI Bank', 'ICICI'],
  ['KOTAK', 'Kotak Bank', 'Kotak'],
  ['AXIS', 'Axis Bank', 'Axis'],
  ['BOB', 'Bank of Baroda', 'BOB'],
  ['BOI', 'Bank of India', 'BOI'],
  ['CANR', 'Canara Bank', 'Canara'],
  ['FED', 'Federal Bank', 'Federal'],
  ['IDBI', 'Industrial Development Bank of India', 'IDBI'],
  ['INDB', 'Indian Bank', 'Indian Bank'],
  ['IOB', 'Indian Overseas Bank', 'IOB'],
  ['PNB', 'Punjab National Bank', 'PNB', true],
  ['UBI', 'Union Bank of India', 'Union Bank'],
  ['UCOB', 'UCO Bank', 'UCO'],
  ['YESB', 'Yes Bank', 'Yes Bank'],
];
const RECOMMENDED_BANKS = 4;

/**
 * Returns the payment methods of the add-cash screen, and its texts about them. `origin` begins the URLs of pictures.
 */
export function paymentConfig(origin: string) {
  const banks = BANKS.map(([code, description, displayName, isOutOfOrder = false]) => ({
    paymentMethod: `NB_${code}`,
    description,
    displayName,
    imgUrl: `${origin}/files/settings/NB_${code}.webp`,
    display: true,
    disabled: isOutOfOrder,
  }));
  return {
    configSource: 'server',
    defaultAmount: 100,
    minAddCashLimit: rupees(MIN_DEPOSIT),
    minDeltaAmountLimit: rupees(MIN_DEPOSIT),
    maxAmountLimitErrorMsg: 'The max allowed limit for this mode is ₹%s.',
    paymentModesPosition: ['UPI', 'WALLET', 'CARD', 'NETBANKING'],
    enableModeSpecificMinAmount: false,
    paymentModeSpecificAmount: { UPI: 2, CARD: 90, WALLET: 60, NETBANKING: 150 },
    enableDeleteCard: true,
    unsupportedCardBins: [
      { bin: '403776', bank: 'Fampay' },
      { bin: '34', bank: 'Amex' },
      { bin: '37', bank: 'Amex' },
    ],
    tokenization: {
      showPopup: true,
      addNewCardMsg: 'Save this card securely, as the Reserve Bank of India asks.',
      savedCardMsg: 'Secured as per the guidelines of the Reserve Bank of India.',
      popup: {
        titleWithBonus: 'Secure your card and get a bonus',
        titleWithoutBonus: 'Save this card?',
        subTitle: 'Pay faster next time, with the CVV alone',
        description: ['Your bank keeps the card, not we.', 'You can remove it at any time.'],
      },
    },
    UPI: {
      ...AVAILABLE,
      title: 'UPI: Choose from any UPI option below',
      color: '#35C486',
      // The app lists `allOptions`. Saved apps must be in both lists.
      options: [...UPI_APPS, UPI_ID],
      allOptions: [...UPI_APPS, UPI_ID],
    },
    WALLET: {
      ...AVAILABLE,
      title: 'Wallets',
      color: '#5B9BFF',
      options: WALLETS,
    },
    CARD: {
      ...AVAILABLE,
      title: 'Credit, Debit and ATM Card',
      color: '#8B74F0',
      options: [{ ...AVAILABLE_METHOD, paymentMethod: 'CARD', displayName: 'Add New Credit, Debit and ATM Card' }],
    },
    NETBANKING: {
      ...AVAILABLE,
      title: 'Netbanking',
      color: '#FFB52E',
      options: [{ ...AVAILABLE_METHOD, paymentMethod: 'NETBANKING', displayName: 'Netbanking' }],
      recommendedBanks: banks.slice(0, RECOMMENDED_BANKS),
      allBanks: banks,
    },
  };
}
