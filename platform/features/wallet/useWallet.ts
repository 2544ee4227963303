import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { onAppState } from '@/device/appState';
import { onLongAbsence } from '@/device/longAbsence';
import { acceptedBody } from '@/platform/core/http/ApiCall';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { refreshMoney } from '@/platform/core/profile/money';
import { type PlatformState, TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { fetchTDSLiabilityInfo } from '../tax/calls';
import { setWAlletTdsData } from '../tax/tdsActions';

export const SCREEN_STATUS = { SUCCESS: 0, LOADING: 1, ERROR: 2 } as const;
type ScreenStatus = (typeof SCREEN_STATUS)[keyof typeof SCREEN_STATUS];

/** Reloads the year-end tax for the notice in the wallet. Keeps the known values if the server returns none. */
async function refreshTax() {
  const session = currentSession();
  const tax = acceptedBody(await fetchTDSLiabilityInfo())?.data;
  // The response may arrive after another user has signed in.
  if (tax && session === currentSession()) TorvexPlatform.getStoreInstance()?.dispatch(setWAlletTdsData(tax));
}

/** Loads the balances and the tax into the store each time the wallet screen gets the focus. */
export function useWallet() {
  const [status, setStatus] = useState<ScreenStatus>(SCREEN_STATUS.LOADING);
  const [isPulled, setPulled] = useState(false);
  const isLoading = useRef(false);
  const hasBalances = useRef(false);
  /** `isBackground`: the player has not asked for the reload, so if it fails, the previous balances are shown again. */
  const reload = useCallback(async (isBackground = false) => {
    if (isLoading.current) return;
    isLoading.current = true;
    setStatus(SCREEN_STATUS.LOADING);
    const money = await refreshMoney();
    isLoading.current = false;
    setPulled(false);
    hasBalances.current = money.state === 'known' || (isBackground && hasBalances.current);
    setStatus(hasBalances.current ? SCREEN_STATUS.SUCCESS : SCREEN_STATUS.ERROR);
  }, []);
  useFocusEffect(
    useCallback(() => {
      void reload(true);
      void refreshTax();
      // The player may have left the app to check a payment or a withdrawal at the bank, so refresh on return.
      const stopMoney = onAppState((state) => state === 'active' && void refreshMoney());
      const stopTax = onLongAbsence(() => void refreshTax());
      return () => {
        stopMoney();
        stopTax();
      };
    }, [reload]),
  );
  const hasTax = useSelector((state: PlatformState) => Boolean(state.tdsStore.walletTdsData.hasDeductionsOrRefund));
  const refresh = {
    isRunning: isPulled,
    start: () => {
      setPulled(true);
      void reload();
    },
  };
  return { status, reload, refresh, hasTax };
}
