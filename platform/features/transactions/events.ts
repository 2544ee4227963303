import { eventNames } from '@/platform/core/analytics/eventNames';

/**
 * The events of the history that other screens track. Its own screens use `historyEvents.ts`, which loads with them.
 */

export const TransactionsEvents = eventNames('analytics', { MPF_ALL_TXN_CLICK: 'MPF_ALL_TXN_CLICK' });

export const CT_EVENTS = eventNames('engagement', { ALL_TXN_CLICK: 'CT_ALL_TXN_CLICK' });
