import { system } from '@/device/system';
import { payloadOf } from '@/platform/core/http/ApiCall';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import type { PaymentConfig, PaymentGroup } from '@/platform/core/remoteConfig/configRecords';
import { getConfig, type Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { platformState } from '@/platform/core/store/platformState';
import { validFields } from '@/platform/core/utils/validFields';
import { validRecords } from '@/platform/core/utils/validRecords';
import { markFirstViewShown } from '@/platform/ui/firstView';
import { getAddCashConfig, getPaymentConfig } from '../calls';
import { logPaymentError } from '../payment/paymentLogs';
import type { AddCashConfig } from '../records';
import type { AddCashEntry } from '../routes';

/** After this time, the configuration that the app already has is used. */
const PAYMENT_CONFIG_TIMEOUT_MS = 4_000;
const EXPERIMENT_TIMEOUT_MS = 2_000;

export interface LoadedConfigs {
  addCashConfig: AddCashConfig;
  paymentConfig: PaymentConfig;
}

/** Loads the configuration that add cash needs before it can show an amount. Returns undefined if that fails. */
export async function loadAddCash(entry: AddCashEntry): Promise<LoadedConfigs | undefined> {
  const [reply, paymentConfig] = await Promise.all([getAddCashConfig(), getPaymentsConfig(entry), waitForExperiment()]);
  const addCashConfig = payloadOf(reply);
  return addCashConfig && paymentConfig ? { addCashConfig, paymentConfig } : undefined;
}

/** Waits briefly for the player's group in an A/B test of add cash, as the layout must not change while in use. */
function waitForExperiment(): Promise<void> {
  // The group is only loaded after the app's first screen. If a link has opened add cash, this is that screen.
  markFirstViewShown();
  return new Promise((resolve) => {
    const check = () => {
      if (platformState().profileStore.fetchedAddCashExpData) finish();
    };
    const unsubscribe = TorvexPlatform.getStoreInstance()?.subscribe(check);
    const timer = setTimeout(finish, EXPERIMENT_TIMEOUT_MS);
    function finish() {
      unsubscribe?.();
      clearTimeout(timer);
      resolve();
    }
    check();
  });
}

/** Returns the server's configuration of payments or, if that is late or missing, the one that the app already has. */
function getPaymentsConfig(entry: AddCashEntry): Promise<PaymentConfig | undefined> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => {
      const fallback = getConfig('payment_config_new');
      // "local" is the configuration built into the app.
      if (fallback?.configSource === 'local') {
        logPaymentError({ key: 'PAYMENTS_CONFIG_FALLBACK', error: 'fallback condition' }, entry);
      }
      resolve(paymentConfigOf(fallback));
    }, PAYMENT_CONFIG_TIMEOUT_MS);
    void getPaymentConfig().then((reply) => {
      const config = reply.success ? paymentConfigOf(reply.body) : undefined;
      if (config) {
        clearTimeout(timer);
        resolve(config);
        return;
      }
      const error = reply.success ? 'no configuration' : reply.errorMessage;
      // The timer then resolves with the fallback.
      logPaymentError({ key: 'PAYMENTS_CONFIG_FETCH_ERROR', error }, entry);
    });
  });
}

const HIDDEN_GROUP: PaymentGroup = { title: '', color: '', msg: '', display: false, disabled: true, options: [] };

/** Completes a group of payment methods. A group that the server has sent is enabled unless it says otherwise. */
const groupOf = (group: Incomplete<PaymentGroup> | undefined): PaymentGroup => ({
  ...HIDDEN_GROUP,
  disabled: !group,
  ...(group as Partial<PaymentGroup>),
  options: validRecords(group?.options),
});

/** Sets `pkgId` to what identifies a payment app on this system: on iOS, its URL scheme. */
const appsIn = (options: Incomplete<PaymentGroup>['options']) =>
  validRecords(options).map((app) => (system === 'ios' ? { ...app, pkgId: app.iOSPkgId } : app));

/** The fields to read, with a value of the right type (see `validFields`). */
const TOKENIZATION_FIELDS = {
  showPopup: true,
  addNewCardMsg: '',
  savedCardMsg: '',
  popup: { titleWithBonus: '', titleWithoutBonus: '', subTitle: '', description: [''] },
};

const SUPPORTED_MODES: PaymentConfig['paymentModesPosition'] = ['UPI', 'WALLET', 'CARD', 'NETBANKING'];

/** Completes a configuration from outside. Returns undefined if it has no list of modes. */
export function paymentConfigOf(config: Incomplete<PaymentConfig> | undefined): PaymentConfig | undefined {
  if (!Array.isArray(config?.paymentModesPosition)) return undefined;
  const { UPI, NETBANKING, CARD, WALLET } = config;
  return {
    ...(config as PaymentConfig),
    paymentModesPosition: (config as PaymentConfig).paymentModesPosition.filter((mode) =>
      SUPPORTED_MODES.includes(mode),
    ),
    unsupportedCardBins: validRecords(config.unsupportedCardBins),
    tokenization: validFields(TOKENIZATION_FIELDS, config.tokenization),
    CARD: groupOf(CARD),
    WALLET: groupOf(WALLET),
    // Older configurations have only one list of apps.
    UPI: { ...groupOf(UPI), options: appsIn(UPI?.options), allOptions: appsIn(UPI?.allOptions ?? UPI?.options) },
    NETBANKING: {
      ...groupOf(NETBANKING),
      recommendedBanks: validRecords(NETBANKING?.recommendedBanks),
      allBanks: validRecords(NETBANKING?.allBanks),
    },
  };
}
