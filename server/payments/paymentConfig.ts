import { rupees } from '../ledger/ledger';
import { MIN_DEPOSIT } from './depositLimits';

export const PAYMENT_CONFIG = 'payment_config_new';

const phones = ['ios', 'android'];
const shown = { display: true, disabled: false, msg: '', OS: phones };

/** The payment apps that the app offers. They also count as installed on the phone that a browser stands in for. */
const UPI_APPS = [
  ['GOOGLEPAY', 'Google Pay', 'com.google.android.apps.nbu.paisa.user', 'gpay'],
  ['PHONEPE', 'PhonePe', 'com.phonepe.app', 'phonepe'],
  ['PAYTM', 'Paytm', 'net.one97.paytm', 'paytmmp'],
  ['AMAZONPAY', 'Amazon Pay', 'in.amazon.mShop.android.shopping', 'NA'],
  ['BHIM', 'BHIM', 'in.org.npci.upiapp', 'bhim'],
].map(([paymentMethod, displayName, pkgId, iOSPkgId]) => ({ ...shown, paymentMethod, displayName, pkgId, iOSPkgId }));

/** Returns the installed payment apps. Their ids differ between Android and iOS, where some cannot be used to pay. */
export const installedApps = (isIphone: boolean) =>
  UPI_APPS.map(({ displayName, pkgId, iOSPkgId }) => ({
    appName: displayName,
    packageName: isIphone ? iOSPkgId : pkgId,
  })).filter(({ packageName }) => packageName !== 'NA');

const UPI_ID = { ...shown, paymentMethod: 'COLLECT', displayName: 'UPI ID', maxAmountLimit: 5_000 };

const WALLETS = [
  { ...shown, paymentMethod: 'PAYTM', displayName: 'Paytm' },
  { ...shown, paymentMethod: 'PHONEPE', displayName: 'PhonePe' },
  { ...shown, paymentMethod: 'AMAZONPAY', displayName: 'Amazon Pay', showUnderOtherWallets: true },
  { ...shown, paymentMethod: 'MOBIKWIK', displayName: 'Mobikwik', showUnderOtherWallets: true },
];

/** Returns the display name of a payment app or a wallet. */
export const appName = (code: string) =>
  [...UPI_APPS, ...WALLETS].find(({ paymentMethod }) => paymentMethod === code)?.displayName ?? code;

const BANKS: [code: string, name: string, shortName: string, isDown?: boolean][] = [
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
const RECOMMENDED = 4;

/** Returns the available payment methods, for both the payment service and the configuration service. */
export function paymentConfig(origin: string) {
  const banks = BANKS.map(([code, description, displayName, isDown = false]) => ({
    paymentMethod: `NB_${code}`,
    description,
    displayName,
    imgUrl: `${origin}/files/settings/NB_${code}.webp`,
    display: true,
    disabled: isDown,
  }));
  const group = { display: true, disabled: false, msg: '' };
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
      showPopup: false,
      addNewCardMsg: 'Save this card securely, as the Reserve Bank of India asks.',
      savedCardMsg: 'Secured as per the guidelines of the Reserve Bank of India.',
      popup: {
        titleWithBonus: 'Secure your card and get a bonus',
        titleWithoutBonus: 'Secure your card',
        subTitle: 'Pay faster next time, with the CVV alone',
        description: ['Your bank keeps the card, not we.', 'You can remove it at any time.'],
      },
    },
    UPI: {
      ...group,
      title: 'UPI: Choose from any UPI option below',
      color: '#35C486',
      // Saved apps are looked up in `options`, listed ones in `allOptions`.
      options: [...UPI_APPS, UPI_ID],
      allOptions: [...UPI_APPS, UPI_ID],
    },
    WALLET: {
      ...group,
      title: 'Wallets',
      color: '#5B9BFF',
      options: WALLETS,
    },
    CARD: {
      ...group,
      title: 'Credit, Debit and ATM Card',
      color: '#8B74F0',
      options: [{ ...shown, paymentMethod: 'CARD', displayName: 'Add New Credit, Debit and ATM Card' }],
    },
    NETBANKING: {
      ...group,
      title: 'Netbanking',
      color: '#FFB52E',
      options: [{ ...shown, paymentMethod: 'NETBANKING', displayName: 'Netbanking' }],
      recommendedBanks: banks.slice(0, RECOMMENDED),
      allBanks: banks,
    },
  };
}
