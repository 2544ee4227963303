import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useObservable } from '@/device/observable';
import { onReconnect } from '@/device/onReconnect';
import { useMoney } from '@/platform/core/profile/money';
import type { TransactionTab } from '@/platform/core/remoteConfig/configRecords';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { createHistory, type ListId, listName, NOT_LOADED } from './history';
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

async function fetchPage({ tab, filter }: ListId, page: number): Promise<TransactionPage | undefined> {
  // The pages of invoices start at 1.
  const result = await (tab === INVOICE ? getInvoiceDataFromApi(page + 1) : getTransactions(tab, filter, page));
  trackTransactionEvent('MPF_ALL_TXN_SCREEN_LOAD', { status: successOrFailure(result !== undefined) });
  if (result && tab === INVOICE && page === 0) {
    trackTransactionEvent('MPF_TXN_INVOICE_SCREEN_DETAILS', {
      invoicesAvailable: result.list.length > 0 ? 'yes' : 'No',
    });
  }
  return result;
}

const shownTabs = (): TransactionTab[] => {
  const configured = getConfig('transactionTab_configs')?.transaction_tabs ?? [ALL_TAB];
  return [...configured, INVOICE_TAB_CONFIG]
    .filter(({ disabled }) => disabled === false)
    .map((tab) => ({ ...tab, filters: tab.filters ?? [] }));
};

/** Returns what the history shows. `routeParams.data` may name a tab to select, even if the screen is already open. */
export function useTransactions(routeParams: { data?: string } | undefined) {
  const [tabs] = useState(shownTabs);
  const [history] = useState(() => createHistory(fetchPage));
  const findTab = (key = '') => tabs.find((tab) => tab.key === key);
  const [listId, setListId] = useState<ListId>({ tab: findTab(routeParams?.data)?.key ?? ALL, filter: 0 });
  const { lists, loadingList, hasOlder } = useObservable(history.state);
  const shownList = lists[listName(listId)] ?? NOT_LOADED;
  const tab = findTab(listId.tab) ?? ALL_TAB;

  const showList = (id: ListId) => {
    setListId(id);
    void history.refresh(id);
  };
  const refresh = () => history.refresh(listId);

  const isLoaded = shownList.next > 0 && !shownList.hasFailed;
  const reload = useEffectEvent(() => void (isLoaded ? history.refreshInBackground(listId) : refresh()));
  useFocusEffect(useCallback(() => reload(), []));
  const update = useEffectEvent(() => {
    // After a failure, the error message on the screen retries automatically.
    if (!shownList.hasFailed) reload();
  });
  const money = useMoney();
  const balance = money.state === 'known' ? money.totalBalance : undefined;
  const shownBalance = useRef(balance);
  useEffect(() => {
    // A payment that the list shows as failed may have arrived.
    if (shownBalance.current !== undefined && balance !== shownBalance.current) update();
    shownBalance.current = balance;
  }, [balance]);
  // A pending transaction may be settled while the player is in another app, so reload even after a short absence.
  const hasPending = shownList.list.some(({ txnSubCategory }) => txnSubCategory === TRANSACTION_STATUS.IN_PROGRESS);
  const minAbsenceMs = hasPending ? 0 : undefined;
  useFocusEffect(useCallback(() => onReconnect(() => update(), minAbsenceMs), [minAbsenceMs]));

  /** The first time, `listId` already starts with the tab that the route names. */
  const isFirstOpening = useRef(true);
  const showNamedTab = useEffectEvent(() => {
    const namedTab = findTab(routeParams?.data);
    if (!isFirstOpening.current && namedTab && namedTab.key !== listId.tab) showList({ tab: namedTab.key, filter: 0 });
    isFirstOpening.current = false;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs each time the route is opened, even with the same tab.
  useEffect(() => showNamedTab(), [routeParams]);

  return {
    tabs,
    tab,
    filter: listId.filter,
    shownList,
    isLoading: loadingList === listName(listId),
    /** False if the tab is empty even without a filter (filter 0). */
    hasFilter: tab.filters.length > 1 && (lists[listName({ tab: tab.key, filter: 0 })]?.list.length ?? 0) > 0,
    hasOlder: hasOlder && tab.key === ALL,
    refresh,
    loadMore: () => void history.loadMore(listId),
    showTab: (key: string) => {
      showList({ tab: key, filter: 0 });
      if (key === INVOICE) trackTransactionEvent('MPF_TXN_INVOICE_SCREEN_LOAD', { status: 'success' });
      trackTransactionEvent('MPF_TXN_TAB_CLICK', { tab: key });
    },
    showFilter: (filter: number) => {
      const value = TRANSACTIONS_FILTER_MAPPING[listId.tab]?.[filter];
      trackTransactionEvent('MPF_TXN_FILTER_CLICK', { tab: listId.tab, value });
      showList({ ...listId, filter });
    },
  };
}
