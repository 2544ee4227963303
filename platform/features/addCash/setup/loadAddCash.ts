import { system } from '@/device/system';
import { payloadOf } from '@/platform/core/http/ApiCall';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import type { PaymentConfig, PaymentGroup } from '@/platform/core/remoteConfig/configRecords';
import { getConfig, type Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { platformState } from '@/platform/core/store/platformState';
import { fitted } from '@/platform/core/utils/fitted';
import { recordsIn } from '@/platform/core/utils/recordsIn';
import { firstViewDrawn } from '@/platform/ui/firstView';
import { getAddCashConfig, getPaymentConfig } from '../calls';
import { logPaymentError } from '../payment/paymentLogs';
import type { AddCashConfig } from '../records';
import type { AddCashEntry } from '../routes';

/** After this the methods that the app knows by itself are offered. */
const PAYMENT_CONFIG_PATIENCE_MS = 4_000;
const EXPERIMENT_PATIENCE_MS = 2_000;

export interface LoadedConfigs {
  addCashConfig: AddCashConfig;
  paymentConfig: PaymentConfig;
}

/** What add cash needs before it can show an amount; nothing when it cannot be had. */
export async function loadAddCash(entry: AddCashEntry): Promise<LoadedConfigs | undefined> {
  const [reply, paymentConfig] = await Promise.all([
    getAddCashConfig(),
    getPaymentsConfig(entry),
    experimentAnswered(),
  ]);
  const addCashConfig = payloadOf(reply);
  return addCashConfig && paymentConfig ? { addCashConfig, paymentConfig } : undefined;
}

/** The screen looks otherwise for players of the experiment, and must not change under their hands. */
function experimentAnswered(): Promise<void> {
  // Whoever a link leads here at once sees this first, and needs what the app puts off until then.
  firstViewDrawn();
  return new Promise((resolve) => {
    const look = () => {
      if (platformState().profileStore.fetchedAddCashExpData) settle();
    };
    const stop = TorvexPlatform.getStoreInstance()?.subscribe(look);
    const timer = setTimeout(settle, EXPERIMENT_PATIENCE_MS);
    function settle() {
      stop?.();
      clearTimeout(timer);
      resolve();
    }
    look();
  });
}

/** The server's configuration when it comes in time. */
function getPaymentsConfig(entry: AddCashEntry): Promise<PaymentConfig | undefined> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => {
      const known = getConfig('payment_config_new');
      if (known?.configSource === 'local') {
        logPaymentError({ key: 'PAYMENTS_CONFIG_FALLBACK', error: 'fallback condition' }, entry);
      }
      resolve(paymentConfigOf(known));
    }, PAYMENT_CONFIG_PATIENCE_MS);
    void getPaymentConfig().then((reply) => {
      const config = reply.success ? paymentConfigOf(reply.body) : undefined;
      if (config) {
        clearTimeout(timer);
        resolve(config);
        return;
      }
      const error = reply.success ? 'no configuration' : reply.errorMessage;
      logPaymentError({ key: 'PAYMENTS_CONFIG_FETCH_ERROR', error }, entry);
    });
  });
}

const HIDDEN: PaymentGroup = { title: '', color: '', msg: '', display: false, disabled: true, options: [] };

/** A group that was sent is open unless it says otherwise. */
const groupOf = (given: Incomplete<PaymentGroup> | undefined): PaymentGroup => ({
  ...HIDDEN,
  disabled: !given,
  ...(given as Partial<PaymentGroup>),
  options: recordsIn(given?.options),
});

/** On iOS apps are known by the links that they open. */
const appsIn = (given: Incomplete<PaymentGroup>['options']) =>
  recordsIn(given).map((app) => (system === 'ios' ? { ...app, pkgId: app.iOSPkgId } : app));

const TOKENIZATION = {
  showPopup: true,
  addNewCardMsg: '',
  savedCardMsg: '',
  popup: { titleWithBonus: '', titleWithoutBonus: '', subTitle: '', description: [''] },
};

const MODES: PaymentConfig['paymentModesPosition'] = ['UPI', 'WALLET', 'CARD', 'NETBANKING'];

/** Modes that are missing, or unknown to this app, are not offered; without any mode it is no configuration. */
export function paymentConfigOf(given: Incomplete<PaymentConfig> | undefined): PaymentConfig | undefined {
  if (!Array.isArray(given?.paymentModesPosition)) return undefined;
  const { UPI, NETBANKING, CARD, WALLET } = given;
  return {
    ...(given as PaymentConfig),
    paymentModesPosition: (given as PaymentConfig).paymentModesPosition.filter((mode) => MODES.includes(mode)),
    unsupportedCardBins: recordsIn(given.unsupportedCardBins),
    tokenization: fitted(TOKENIZATION, given.tokenization),
    CARD: groupOf(CARD),
    WALLET: groupOf(WALLET),
    // An older configuration has one list of apps.
    UPI: { ...groupOf(UPI), options: appsIn(UPI?.options), allOptions: appsIn(UPI?.allOptions ?? UPI?.options) },
    NETBANKING: {
      ...groupOf(NETBANKING),
      recommendedBanks: recordsIn(NETBANKING?.recommendedBanks),
      allBanks: recordsIn(NETBANKING?.allBanks),
    },
  };
}
