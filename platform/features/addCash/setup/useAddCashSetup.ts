import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { payloadOf } from '@/platform/core/http/ApiCall';
import { verdictOn } from '@/platform/core/http/verdictOn';
import { getInstalledApps } from '@/platform/core/payments/paymentRequests';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { getAddCashConfig, refreshWalletToken } from '../calls';
import { unknownAppsFound } from '../events';
import { kycCriteria, type Limits } from '../gates';
import { logPaymentError } from '../payment/paymentLogs';
import type { SavedWallet } from '../records';
import type { AddCashEntry } from '../routes';
import { formateAddCashConfigResponse } from './addCashSetup';
import { type LoadedConfigs, loadAddCash } from './loadAddCash';
import { unknownPackages, withUnknownApps } from './unknownApps';

/** What the servers and the phone say about adding cash, and how to ask them again. */
export function useAddCashSetup(entry: AddCashEntry, maxAmount: number) {
  const [status, setStatus] = useState({ isLoading: true, errorMsg: false });
  const [configs, setConfigs] = useState<LoadedConfigs>();
  // The list of payment apps may come later than the rest.
  const installedUPIPackages = useSelector(({ paymentStore }: PlatformState) => paymentStore.installedPackages);
  const paymentConfig = useMemo(
    () => configs && withUnknownApps(configs.paymentConfig, installedUPIPackages),
    [configs, installedUPIPackages],
  );
  const setup = useMemo(
    () =>
      configs &&
      paymentConfig &&
      formateAddCashConfigResponse(configs.addCashConfig, paymentConfig, installedUPIPackages, maxAmount),
    [configs, paymentConfig, installedUPIPackages, maxAmount],
  );
  // As one text: the phone may be asked twice, and tell the same.
  const unknownApps = configs ? unknownPackages(configs.paymentConfig, installedUPIPackages).join() : '';
  useEffect(() => {
    if (unknownApps) unknownAppsFound(unknownApps.split(','));
  }, [unknownApps]);
  const [userLandedAt] = useState(Date.now);
  const isOpen = useIsOpen();

  /** Nothing when it has failed, or nobody waits for it any more. */
  async function load() {
    const requestedDataAt = Date.now();
    setStatus({ isLoading: true, errorMsg: false });
    // After the start the question for the payment apps may have found no answer.
    if (installedUPIPackages.length === 0) getInstalledApps();
    const loaded = await loadAddCash(entry);
    if (!isOpen.current) return undefined;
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

  const changeWallets = (change: (wallets: SavedWallet[]) => SavedWallet[]) =>
    changeConfig((config) => {
      const list = change(config.savedMethods?.wallets?.list ?? []);
      return { ...config, savedMethods: { ...config.savedMethods, wallets: { list } } };
    });

  /** After a saved method has changed. */
  async function refresh() {
    const reply = await getAddCashConfig();
    const { verdict, code } = verdictOn(reply);
    // A reason or a code in place of the configuration would read as if nothing were saved any more.
    const config = verdict === 'refused' || code ? undefined : payloadOf(reply);
    if (config) changeConfig(() => config);
    return config;
  }

  /** What limits this amount. KYC that seems due may have been done since add cash was opened. */
  async function limitsFor(amount: number): Promise<Limits> {
    const known = setup ?? {};
    const limits = kycCriteria(known, amount) ? ((await refresh()) ?? known) : known;
    // No dialog comes up over another screen.
    return isOpen.current ? limits : {};
  }

  /** Without an id, the wallet that is known. Answers whether it is up to date now, and linked. */
  async function refreshWallet(walletId = setup?.wallets[0]?.id): Promise<boolean> {
    if (!walletId) return false;
    const wallet = payloadOf(await refreshWalletToken({ walletId }))?.data;
    if (!wallet?.wallet) return false;
    changeWallets((now) => [...now.filter((one) => one.wallet !== wallet.wallet), wallet]);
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
