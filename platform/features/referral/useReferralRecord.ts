import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useOnReconnect } from '@/platform/core/events/useOnReconnect';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';

interface State<T> {
  record?: T;
  /** Components use this as a `key`: their texts depend on the wallet, but the compiler memoises them. */
  hasGstWallet: boolean;
  isFailed: boolean;
  isRefreshing: boolean;
}

/**
 * Loads a record of the referral service, and reloads it when the connection is back. Only the latest request counts,
 * so that a late failure never replaces newer data. If `loadQuietly` fails, the old record stays.
 */
export function useReferralRecord<T>(load: () => Promise<T | undefined>) {
  const [state, setState] = useState<State<T>>(() => ({
    hasGstWallet: getWalletSwitchEnable(),
    isFailed: false,
    isRefreshing: false,
  }));
  const latestRequest = useRef(0);
  const request = async ({ isQuiet = false } = {}) => {
    latestRequest.current += 1;
    const thisRequest = latestRequest.current;
    const record = await load();
    if (thisRequest !== latestRequest.current) return;
    setState((last) => ({
      record: record ?? last.record,
      hasGstWallet: getWalletSwitchEnable(),
      isFailed: !record && (!isQuiet || !last.record),
      isRefreshing: false,
    }));
  };
  const requestFirst = useEffectEvent(() => request());
  useEffect(() => {
    void requestFirst();
    return () => {
      // Ignores the response of a request that is still pending.
      latestRequest.current = -1;
    };
  }, []);
  const reload = () => {
    setState((last) => ({ ...last, isFailed: false }));
    void request();
  };
  const refresh = () => {
    setState((last) => ({ ...last, isRefreshing: true }));
    void request();
  };
  useOnReconnect(() => {
    // The "Retry" panel, which is shown after a failure, also retries automatically.
    if (!state.isFailed) void request({ isQuiet: true });
  });
  return { ...state, reload, refresh, loadQuietly: () => void request({ isQuiet: true }) };
}

/** Calls `onReturn` whenever the player returns to the screen, which stays mounted while others are open. */
export function useOnScreenReturn(onReturn: () => void) {
  const isFirst = useRef(true);
  const notify = useEffectEvent(onReturn);
  useFocusEffect(
    useCallback(() => {
      if (!isFirst.current) notify();
      isFirst.current = false;
    }, []),
  );
}
