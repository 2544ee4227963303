import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useObservable } from '@/device/observable';
import { useOnReconnect } from '@/platform/core/events/useOnReconnect';
import { useBackFromKyc } from '@/platform/core/identity/kycVisits';
import { refreshMoney } from '@/platform/core/profile/money';
import { platformState } from '@/platform/core/store/platformState';
import { getWithdrawalDetailList } from './calls';
import { accountsLoaded } from './events';
import { accountChanges } from './returnToWithdrawal';
import type { BlockFlags, WithdrawalAccounts } from './withdrawalRecords';

interface Loaded {
  accounts?: WithdrawalAccounts;
  blocks: BlockFlags;
  isLoading: boolean;
  /** The last load has failed. The data from before it is kept. */
  hasFailed: boolean;
}

const NOT_BLOCKED: BlockFlags = { isWithdrawBlocked: false, showWithdrawKyc: false, showPaymentProof: false };

interface Options {
  /** Each new value reloads everything. */
  refreshTime?: number;
  /** `before`: the accounts from the previous load, undefined at the first one. */
  onLoaded: (accounts: WithdrawalAccounts, before?: WithdrawalAccounts) => void;
}

/** Loads the accounts and limits. The balance is refreshed first, as the typed amount is checked against it. */
export function useAccounts({ refreshTime, onLoaded }: Options) {
  const [loaded, setLoaded] = useState<Loaded>({ blocks: NOT_BLOCKED, isLoading: true, hasFailed: false });
  const latestRequest = useRef(0);
  const previousAccounts = useRef<WithdrawalAccounts>(undefined);

  /** With `isBackground`, a failure is not shown. */
  const reload = async (isBackground = false) => {
    latestRequest.current += 1;
    const request = latestRequest.current;
    setLoaded((last) => ({ ...last, isLoading: true, hasFailed: false }));
    await refreshMoney();
    const response = await getWithdrawalDetailList();
    // The screen was closed, or has sent a newer request.
    if (request !== latestRequest.current) return;
    const isMoneyKnown = platformState().profileStore.moneyState === 'known';
    const accounts = isMoneyKnown ? response.accounts : undefined;
    accountsLoaded(accounts, response.isKycRequired);
    setLoaded((last) => ({
      accounts: accounts ?? last.accounts,
      blocks: response.blocks ?? last.blocks,
      isLoading: false,
      hasFailed: !accounts && !isBackground,
    }));
    if (!accounts) return;
    onLoaded(accounts, previousAccounts.current);
    previousAccounts.current = accounts;
  };

  const start = useEffectEvent(() => void reload());
  const changes = useObservable(accountChanges);
  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads whenever one of them changes.
  useEffect(() => start(), [refreshTime, changes]);
  useBackFromKyc(() => void reload());
  // Reload after any absence, however short: an account may have been approved, or a new day may have begun.
  const minAbsenceMs = 0;
  useOnReconnect(() => {
    // Reloading hides a visible error. Show it again if this attempt fails too.
    const isBackground = !loaded.hasFailed;
    if (!loaded.isLoading) void reload(isBackground);
  }, minAbsenceMs);
  useEffect(
    () => () => {
      latestRequest.current = -1;
    },
    [],
  );
  return { ...loaded, reload };
}
