/*
 * Builds the default payment record from a few small helpers and shared fragments. Each payment
 * method is a group with its own flags, and the options or banks inside it carry flags of their
 * own. The four group names, UPI, WALLET, CARD and NETBANKING, occur again in
 * `paymentModeSpecificAmount` and `paymentModesPosition`, so a change to one has to be made in all
 * three places.
 */
import type { BankOption, PaymentConfig, PaymentOption } from '@/platform';
import { S3_URL } from '../environment';

/**
 * `extra` is spread last, so it overrides the defaults above it. `COLLECT`, for example, starts as
 * enabled and visible, then `notOffered` turns it into `disabled: true, display: false`. The code
 * in `paymentMethod` is not unique across groups: PHONEPE, PAYTM and AMAZONPAY occur under both
 * UPI and WALLET, so an option is identified only together with its group.
 */
const option = (paymentMethod: string, displayName: string, extra: Partial<PaymentOption> = {}): PaymentOption => ({
  paymentMethod,
  displayName,
  disabled: false,
  display: true,
  msg: '',
  ...extra,
});
/**
 * Each option that spreads this holds the same `OS` array, so changing the array in place would
 * affect them all.
 */
const onPhones = { OS: ['ios', 'android'] };
/**
 * Sets both flags together. It works only as part of `extra`, where it comes after the defaults of
 * `option`.
 */
const notOffered = { disabled: true, display: false };

/**
 * A bank is disabled unless the last argument is true, as the stored flag is the inverse of
 * `isEnabled`. The code is used twice: 'SBI' gives the method `NB_SBI` and the picture
 * `settings/NB_SBI.webp`, so a new code also needs a picture of that name. `display` is not set
 * here; only the recommended banks get it, from the `map` below. Banks in both lists are separate
 * objects, so enabling or disabling one means editing both entries.
 */
const bank = (code: string, description: string, displayName: string, isEnabled = false): BankOption => ({
  paymentMethod: `NB_${code}`,
  displayName,
  description,
  disabled: !isEnabled,
  imgUrl: `${S3_URL}settings/NB_${code}.webp`,
});

/**
 * These flags belong to the group alone and leave its options as they are: NETBANKING is displayed
 * while its single option is not offered.
 */
const group = { disabled: false, display: true, msg: '' };

/**
 * One array serves as both `options` and `allOptions`, so an edit here reaches both.
 */
const upiOptions = [
  option('GOOGLEPAY', 'Google Pay UPI', {
    ...onPhones,
    pkgId: 'com.google.android.apps.nbu.paisa.user',
    iOSPkgId: 'gpay',
  }),
  option('PHONEPE', 'PhonePe UPI', { ...onPhones, pkgId: 'com.phonepe.app', iOSPkgId: 'phonepe' }),
  option('PAYTM', 'Paytm UPI', { ...onPhones, pkgId: 'net.one97.paytm', iOSPkgId: 'paytmmp' }),
  option('AMAZONPAY', 'Amazon Pay UPI', {
    ...onPhones,
    pkgId: 'in.amazon.mShop.android.shopping',
    iOSPkgId: 'NA',
  }),
  option('BHIM', 'BHIM UPI', { ...onPhones, pkgId: 'in.org.npci.upiapp', iOSPkgId: 'bhim' }),
  option('COLLECT', 'UPI ID', { ...onPhones, ...notOffered, maxAmountLimit: 5000 }),
];

/** Which payment methods a deposit offers, and its limits in rupees. */
export const paymentConfig: PaymentConfig = {
  /** Marks the built-in record: if a deposit has to use it, an error is logged. */
  configSource: 'local',
  CARD: {
    ...group,
    title: 'Credit, Debit and ATM Card',
    color: '#8B74F0',
    options: [option('CARD', 'Add New Credit, Debit and ATM Card')],
  },
  UPI: {
    ...group,
    title: 'UPI: Choose from any UPI option below',
    color: '#35C486',
    options: upiOptions,
    /** The app lists these. Only if a server's record has none, it lists `options`. */
    allOptions: upiOptions,
  },
  WALLET: {
    ...group,
    title: 'Wallets',
    color: '#5B9BFF',
    options: [
      option('PHONEPE', 'PhonePe', { ...onPhones, ...notOffered }),
      option('PAYTM', 'Paytm', onPhones),
      option('AMAZONPAY', 'Amazon Pay', { ...onPhones, ...notOffered, showUnderOtherWallets: true }),
      option('MOBIKWIK', 'Mobikwik', { ...onPhones, ...notOffered, showUnderOtherWallets: true }),
    ],
  },
  NETBANKING: {
    ...group,
    title: 'Netbanking',
    color: '#FFB52E',
    options: [option('NETBANKING', 'Netbanking', notOffered)],
    recommendedBanks: [
      bank('SBI', 'State Bank of India', 'SBI', true),
      bank('PAYTM', 'Paytm Payment Bank', 'Paytm Bank', true),
      bank('KOTAK', 'Kotak Bank', 'KOTAK', true),
      bank('ICICI', 'ICICI Bank', 'ICICI', true),
    ].map((recommended) => ({ ...recommended, display: true })),
    allBanks: [
      bank('AXIS', 'Axis Bank', 'AXIS'),
      bank('BOB', 'Bank of Baroda', 'BOB'),
      bank('BOI', 'Bank of India', 'BOI'),
      bank('BOM', 'Bank of Maharashtra', 'BOM'),
      bank('COSMOS', 'COSMOS Bank', 'COSMOS'),
      bank('CANR', 'Canara Bank', 'CANR', true),
      bank('CSB', 'Catholic Syrian Bank', 'CSB'),
      bank('CBI', 'Central Bank Of India', 'CBI'),
      bank('CUB', 'CityUnion', 'CUB'),
      bank('DBS', 'DBS Bank Ltd', 'DBS', true),
      bank('DEUT', 'Deutsche Bank', 'DEUT'),
      bank('DLS', 'Dhanalaxmi Bank', 'DLS'),
      bank('FED', 'Federal Bank', 'FED', true),
      bank('ICICI', 'ICICI Bank', 'ICICI', true),
      bank('INDB', 'Indian Bank', 'INDB', true),
      bank('IOB', 'Indian Overseas Bank', 'IOB', true),
      bank('INDUS', 'IndusInd Bank', 'INDUS'),
      bank('IDBI', 'Industrial Development Bank of India', 'IDBI'),
      bank('JNK', 'Jammu and Kashmir Bank', 'JNK'),
      bank('JSB', 'Janata Sahakari Bank', 'JSB'),
      bank('KARN', 'Karnataka Bank', 'KARN'),
      bank('KVB', 'Karur Vysya', 'KVB'),
      bank('KOTAK', 'Kotak Bank', 'KOTAK', true),
      bank('PAYTM', 'Paytm Payment Bank', 'Paytm', true),
      bank('PNB', 'Punjab National Bank', 'PNB'),
      bank('RATN', 'Ratnakar Bank', 'RATN'),
      bank('SBI', 'State Bank of India', 'SBI', true),
      bank('UCOB', 'UCO Bank', 'UCOB', true),
      bank('UBI', 'Union Bank of India', 'UBI'),
      bank('YESB', 'Yes Bank', 'YESB'),
    ],
  },
  defaultAmount: 100,
  minAddCashLimit: 25,
  /** The minimum for players who only need the rest of an entry fee. */
  minDeltaAmountLimit: 25,
  minAmountErrorMsg: 'Please enter minimum amount ₹%s or select a pack',
  maxAmountLimitErrorMsg: 'The max allowed limit for this mode is ₹%s.',
  /** Whether the next record applies: the minimum deposit for each payment method. */
  enableModeSpecificMinAmount: false,
  paymentModeSpecificAmount: { UPI: 2, CARD: 90, WALLET: 60, NETBANKING: 150 },
  paymentModesPosition: ['UPI', 'WALLET', 'CARD', 'NETBANKING'],
  enableDeleteCard: true,
  unsupportedCardBins: [
    { bin: '403776', bank: 'Fampay' },
    { bin: '34', bank: 'Amex' },
    { bin: '37', bank: 'Amex' },
  ],
};
