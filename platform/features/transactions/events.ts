import { eventNames } from '@/platform/core/analytics/eventNames';

/** The history's events that other screens send. Its own screens load later and use `historyEvents.ts`. */

export const TransactionsEvents = eventNames('analytics', { MPF_ALL_TXN_CLICK: 'MPF_ALL_TXN_CLICK' });

export const CT_EVENTS = eventNames('engagement', { ALL_TXN_CLICK: 'CT_ALL_TXN_CLICK' });
