import { eventNames } from '@/platform/core/analytics/eventNames';

/** What the wallet and the withdrawal tell of the history; its own screens, which load later, have `historyEvents.ts`. */

export const TransactionsEvents = eventNames('analytics', { MPF_ALL_TXN_CLICK: 'MPF_ALL_TXN_CLICK' });

export const CT_EVENTS = eventNames('engagement', { ALL_TXN_CLICK: 'CT_ALL_TXN_CLICK' });
