import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { payloadOf } from '@/platform/core/http/ApiCall';
import { verdictOn } from '@/platform/core/http/verdictOn';
import { getInstalledApps } from '@/platform/core/payments/paymentRequests';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { useLatestRequest } from '@/platform/ui/useLatestRequest';
import { getAddCashConfig, refreshWalletToken } from '../calls';
import { trackUnknownApps } from '../events';
import { kycCriteria, type Limits } from '../gates';
import { unlessEnded } from '../payment/attempt';
import { logPaymentError } from '../payment/paymentLogs';
import type { SavedWallet } from '../records';
import type { AddCashEntry } from '../routes';
import { formateAddCashConfigResponse } from './addCashSetup';
import { type LoadedConfigs, loadAddCash } from './loadAddCash';
import { addUnlistedApps, unlistedApps } from './unlistedApps';

/** After `load`, returns the configuration, the saved payment methods and the payment apps on the phone. */
export function useAddCashSetup(entry: AddCashEntry, maxAmount: number) {
  const [status, setStatus] = useState({ isLoading: true, errorMsg: false });
  const [configs, setConfigs] = useState<LoadedConfigs>();
  // The list of payment apps may load later than the rest.
  const installedUPIPackages = useSelector(({ paymentStore }: PlatformState) => paymentStore.installedPackages);
  const paymentConfig = useMemo(
    () => configs && addUnlistedApps(configs.paymentConfig, installedUPIPackages),
    [configs, installedUPIPackages],
  );
  const setup = useMemo(
    () =>
      configs &&
      paymentConfig &&
      formateAddCashConfigResponse(configs.addCashConfig, paymentConfig, installedUPIPackages, maxAmount),
    [configs, paymentConfig, installedUPIPackages, maxAmount],
  );
  // Joined into a string, so that the same apps in a new array are not tracked again.
  const unknownApps = configs ? unlistedApps(configs.paymentConfig, installedUPIPackages).join() : '';
  useEffect(() => {
    if (unknownApps) trackUnknownApps(unknownApps.split(','));
  }, [unknownApps]);
  const [userLandedAt] = useState(Date.now);
  const isMounted = useIsMounted();

  /** Loads everything. Returns undefined if that has failed or the screen was closed meanwhile. */
  async function load() {
    const requestedDataAt = Date.now();
    setStatus({ isLoading: true, errorMsg: false });
    // The request for the payment apps at the start of the app may have failed.
    if (installedUPIPackages.length === 0) getInstalledApps();
    const loaded = await loadAddCash(entry);
    if (!isMounted.current) return undefined;
    setStatus({ isLoading: false, errorMsg: !loaded });
    if (!loaded) return undefined;
    const apiResponseAt = Date.now();
    setConfigs(loaded);
    const { installedPackages } = platformState().paymentStore;
    const screenTiming = { userLandedAt, requestedDataAt, apiResponseAt, uiRenderedAt: Date.now() };
    logPaymentError({ key: 'PAYMENTS_PAGE_LOAD_TIMING', screenTiming }, entry);
    const { addCashConfig } = loaded;
    return {
      paymentConfig: loaded.paymentConfig,
      setup: formateAddCashConfigResponse(addCashConfig, loaded.paymentConfig, installedPackages, maxAmount),
    };
  }

  const changeConfig = (change: (config: LoadedConfigs['addCashConfig']) => LoadedConfigs['addCashConfig']) =>
    setConfigs((now) => now && { ...now, addCashConfig: change(now.addCashConfig) });

  /** Changes the saved wallets on this screen only, not on the server. */
  const changeWallets = (change: (wallets: SavedWallet[]) => SavedWallet[]) =>
    changeConfig((config) => {
      const list = change(config.savedMethods?.wallets?.list ?? []);
      return { ...config, savedMethods: { ...config.savedMethods, wallets: { list } } };
    });

  /** Reloads the player's configuration, for example after a saved payment method has changed. */
  async function refresh() {
    const reply = await getAddCashConfig();
    const { verdict, code } = verdictOn(reply);
    // An error in place of the configuration would look as if no methods were saved any more.
    const config = verdict === 'refused' || code ? undefined : payloadOf(reply);
    if (config) changeConfig(() => config);
    return config;
  }

  const latestCheck = useLatestRequest();
  /**
   * Returns the limits for this amount. If KYC seems to be missing, first checks whether it was done meanwhile. Returns
   * undefined if the player has changed their mind or tapped again by then: this tap must not open a dialog any more.
   */
  async function limitsFor(amount: number): Promise<Limits | undefined> {
    const isLatest = latestCheck.begin();
    const current = setup ?? {};
    const refreshed = kycCriteria(current, amount) ? await unlessEnded(refresh()) : undefined;
    return refreshed !== 'ended' && isLatest() ? (refreshed ?? current) : undefined;
  }

  /** Refreshes the given wallet, or the first saved one. Returns whether it is now up to date and linked. */
  async function refreshWallet(walletId = setup?.wallets[0]?.id): Promise<boolean> {
    if (!walletId) return false;
    const wallet = payloadOf(await refreshWalletToken({ walletId }))?.data;
    if (!wallet?.wallet) return false;
    changeWallets((now) => [...now.filter((saved) => saved.wallet !== wallet.wallet), wallet]);
    return Boolean(wallet.linked);
  }

  return {
    ...status,
    setup,
    paymentConfig,
    installedUPIPackages,
    load,
    refresh,
    limitsFor,
    refreshWallet,
    changeWallets,
  };
}
