import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { onAppState } from '@/device/appState';
import { acceptedBody } from '@/platform/core/http/ApiCall';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { refreshMoney } from '@/platform/core/profile/money';
import { type PlatformState, TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { fetchTDSLiabilityInfo } from '../tax/calls';
import { setWAlletTdsData } from '../tax/tdsActions';

export const SCREEN_STATUS = { SUCCESS: 0, LOADING: 1, ERROR: 2 } as const;
type ScreenStatus = (typeof SCREEN_STATUS)[keyof typeof SCREEN_STATUS];

/** What was known before stays when the server does not tell. */
async function refreshTax() {
  const session = currentSession();
  const tax = acceptedBody(await fetchTDSLiabilityInfo())?.data;
  // It may come to the next user.
  if (tax && session === currentSession()) TorvexPlatform.getStoreInstance()?.dispatch(setWAlletTdsData(tax));
}

/** Balances and tax, as they are each time the wallet is looked at. */
export function useWallet() {
  const [status, setStatus] = useState<ScreenStatus>(SCREEN_STATUS.LOADING);
  const [isPulled, setPulled] = useState(false);
  const isAsking = useRef(false);
  const isShown = useRef(false);
  /** When nobody has asked for it, a failure leaves the balances that were shown before. */
  const reload = useCallback(async (isUnasked = false) => {
    if (isAsking.current) return;
    isAsking.current = true;
    setStatus(SCREEN_STATUS.LOADING);
    const money = await refreshMoney();
    isAsking.current = false;
    setPulled(false);
    isShown.current = money.state === 'known' || (isUnasked && isShown.current);
    setStatus(isShown.current ? SCREEN_STATUS.SUCCESS : SCREEN_STATUS.ERROR);
  }, []);
  useFocusEffect(
    useCallback(() => {
      void reload(true);
      void refreshTax();
      // The bank's news of a payment or a withdrawal reach the player outside the app.
      return onAppState((state) => state === 'active' && void refreshMoney());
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
