import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent, useRef, useState } from 'react';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { joinPage, type PagedList } from './joinPage';
import { getTransactions, type TransactionCategory, type TransactionEntry } from './txnCalls';

const PAGE_SIZE = 10;
const NOTHING: PagedList<TransactionEntry> = { list: [], next: 0, isEnd: false };

/** The transactions of a kind, page by page. Newer ones are looked for whenever the screen comes to the front. */
export function useTransactions(category: TransactionCategory) {
  const [{ list, next, isEnd }, setKnown] = useState(NOTHING);
  const [state, setState] = useState<'loading' | 'failed' | 'shown'>('loading');
  const isBusy = useRef(false);
  /** Where the page starts that was asked for last. */
  const latest = useRef(0);
  const isOpen = useIsOpen();

  const load = async (start: number) => {
    if (isBusy.current) return;
    isBusy.current = true;
    latest.current = start;
    setState('loading');
    const page = await getTransactions(category, start / PAGE_SIZE);
    isBusy.current = false;
    if (!isOpen.current) return;
    setState(page ? 'shown' : 'failed');
    if (page) setKnown((known) => joinPage(known, page, start, ({ txnId }) => txnId));
  };
  const lookForNewer = useEffectEvent(() => load(0));
  useFocusEffect(useCallback(() => void lookForNewer(), []));
  return {
    entries: list,
    isEnd,
    state,
    loadMore: () => {
      if (state === 'shown' && !isEnd) void load(next);
    },
    retry: () => void load(latest.current),
  };
}
