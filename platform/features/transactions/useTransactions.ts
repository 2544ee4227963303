import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useObservable } from '@/device/observable';
import { onReconnect } from '@/device/onReconnect';
import type { TransactionTab } from '@/platform/core/remoteConfig/configRecords';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { createHistory, EMPTY_SLOT, type Place, slotName } from './history';
import { getInvoiceDataFromApi, getTransactions, type TransactionPage } from './historyCalls';
import { successOrFailure, trackTransactionEvent } from './historyEvents';
import {
  INVOICE_TAB_CONFIG,
  TRANSACTION_CATEGORY,
  TRANSACTION_STATUS,
  TRANSACTIONS_FILTER_MAPPING,
} from './transactionTable';

const { ALL, INVOICE } = TRANSACTION_CATEGORY;
const ALL_TAB: TransactionTab = { key: ALL, title: 'All', value: 0, disabled: false, filters: [] };

async function fetchPage({ key, filter }: Place, page: number): Promise<TransactionPage | undefined> {
  // The pages of invoices start at 1.
  const result = await (key === INVOICE ? getInvoiceDataFromApi(page + 1) : getTransactions(key, filter, page));
  trackTransactionEvent('MPF_ALL_TXN_SCREEN_LOAD', { status: successOrFailure(result !== undefined) });
  if (result && key === INVOICE && page === 0) {
    trackTransactionEvent('MPF_TXN_INVOICE_SCREEN_DETAILS', {
      invoicesAvailable: result.list.length > 0 ? 'yes' : 'No',
    });
  }
  return result;
}

const shownTabs = (): TransactionTab[] => {
  const configured = getConfig('transactionTab_configs')?.transaction_tabs ?? [ALL_TAB];
  return [...configured, INVOICE_TAB_CONFIG].filter(({ disabled }) => disabled === false);
};

/** Returns the tabs, filter and rows of the history. `opening` may select a tab, even if the screen is already open. */
export function useTransactions(opening: { data?: string } | undefined) {
  const [tabs] = useState(shownTabs);
  const [history] = useState(() => createHistory(fetchPage));
  const tabOf = (key = '') => tabs.find((tab) => tab.key === key);
  const [place, setPlace] = useState<Place>({ key: tabOf(opening?.data)?.key ?? ALL, filter: 0 });
  const { slots, loading, hasOlder } = useObservable(history.shown);
  const slot = slots[slotName(place)] ?? EMPTY_SLOT;
  const tab = tabOf(place.key) ?? ALL_TAB;

  const go = (next: Place) => {
    setPlace(next);
    void history.load(next, true);
  };
  const refresh = () => history.load(place, true);

  const isKnown = slot.next > 0 && !slot.hasFailed;
  const reload = useEffectEvent(() => void (isKnown ? history.renew(place) : refresh()));
  useFocusEffect(useCallback(() => reload(), []));
  const handleReconnect = useEffectEvent(() => {
    // A list that has failed retries automatically.
    if (!slot.hasFailed) reload();
  });
  // The bank may have settled a pending transaction even if the player was only briefly in another app.
  const isOpen = slot.list.some(({ txnSubCategory }) => txnSubCategory === TRANSACTION_STATUS.IN_PROGRESS);
  useFocusEffect(useCallback(() => onReconnect(() => handleReconnect(), isOpen ? 0 : undefined), [isOpen]));

  const isFirst = useRef(true);
  const showNamedTab = useEffectEvent(() => {
    const named = tabOf(opening?.data);
    if (!isFirst.current && named && named.key !== place.key) go({ key: named.key, filter: 0 });
    isFirst.current = false;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for each opening, even with the same tab.
  useEffect(() => showNamedTab(), [opening]);

  return {
    tabs,
    tab,
    filter: place.filter,
    slot,
    isLoading: loading === slotName(place),
    /** An empty list needs no filter. */
    hasFilter: tab.filters.length > 1 && (slots[slotName({ key: tab.key, filter: 0 })]?.list.length ?? 0) > 0,
    hasOlder: hasOlder && tab.key === ALL,
    refresh,
    loadMore: () => void history.load(place),
    showTab: (key: string) => {
      go({ key, filter: 0 });
      if (key === INVOICE) trackTransactionEvent('MPF_TXN_INVOICE_SCREEN_LOAD', { status: 'success' });
      trackTransactionEvent('MPF_TXN_TAB_CLICK', { tab: key });
    },
    showFilter: (filter: number) => {
      const value = TRANSACTIONS_FILTER_MAPPING[place.key]?.[filter];
      trackTransactionEvent('MPF_TXN_FILTER_CLICK', { tab: place.key, value });
      go({ ...place, filter });
    },
  };
}
