import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useOnReconnect } from '@/platform/core/events/useOnReconnect';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';

interface Shown<T> {
  record?: T;
  /** Whether the record was loaded for the wallet with credits. Texts and rules depend on it. */
  hasCredits: boolean;
  isFailed: boolean;
  isRefreshing: boolean;
}

/**
 * Loads a record of the referral service: when opened, on pull to refresh, on "Retry", and when the connection is back.
 * Only the latest request counts, so that a late failure never replaces newer data.
 */
export function useReferralRecord<T>(load: () => Promise<T | undefined>) {
  const [shown, setShown] = useState<Shown<T>>(() => ({
    hasCredits: getWalletSwitchEnable(),
    isFailed: false,
    isRefreshing: false,
  }));
  const newest = useRef(0);
  const begin = async (isQuiet = false) => {
    newest.current += 1;
    const own = newest.current;
    const record = await load();
    if (own !== newest.current) return;
    setShown((last) => ({
      record: record ?? last.record,
      hasCredits: getWalletSwitchEnable(),
      // The player didn't request a quiet reload, so its failure leaves the old record.
      isFailed: !record && (!isQuiet || !last.record),
      isRefreshing: false,
    }));
  };
  const open = useEffectEvent(begin);
  useEffect(() => {
    void open();
    return () => {
      newest.current = -1;
    };
  }, []);
  const reload = () => {
    setShown((last) => ({ ...last, isFailed: false }));
    void begin();
  };
  const refresh = () => {
    setShown((last) => ({ ...last, isRefreshing: true }));
    void begin();
  };
  useOnReconnect(() => {
    // The panel for a failed load retries automatically.
    if (!shown.isFailed) void begin(true);
  });
  return { ...shown, reload, refresh, loadQuietly: () => void begin(true) };
}

/** For tabs and screens that stay mounted: calls `onReturn` whenever they are shown again. */
export function useOnReturn(onReturn: () => void) {
  const isFirst = useRef(true);
  const notify = useEffectEvent(onReturn);
  useFocusEffect(
    useCallback(() => {
      if (!isFirst.current) notify();
      isFirst.current = false;
    }, []),
  );
}
