import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useConnectionBack } from '@/platform/core/events/useConnectionBack';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';

interface Shown<T> {
  record?: T;
  /** Of the wallet that the record was told for: texts and rules follow it. */
  hasCredits: boolean;
  isFailed: boolean;
  isRefreshing: boolean;
}

/**
 * A record of the referral service: loaded at the opening, by a pull, by "Retry" and once the connection is back. Only
 * the newest load counts, so that a late failure never wipes what has come since.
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
      // Nobody has asked for a quiet one: what is shown stays.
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
  useConnectionBack(() => {
    // The panel of a failed load tries again by itself.
    if (!shown.isFailed) void begin(true);
  });
  return { ...shown, reload, refresh, loadQuietly: () => void begin(true) };
}

/** Tabs and screens that stay mounted look for newer data whenever they are seen again. */
export function useEachReturn(onReturn: () => void) {
  const isFirst = useRef(true);
  const tell = useEffectEvent(onReturn);
  useFocusEffect(
    useCallback(() => {
      if (!isFirst.current) tell();
      isFirst.current = false;
    }, []),
  );
}
