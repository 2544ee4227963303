/*
 * Reports to Mixpanel and CleverTap that the lobby's tax notice was shown or pressed. Both events
 * carry the same properties, built from the player's tax record, and only Mixpanel also gets the
 * source as a separate argument.
 */
import { eventNames } from '@/platform';
import { cleverTapEvent } from '@/src/core/analytics/cleverTapEvent';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import type { Liability } from './taxStage';

export const CleverTapEvents = eventNames('engagement', {
  CT_TDS_BOOK_BOTTOM_SHEET_ANNOUNCEMENT_VIEW: 'CT_TDS_BOOK_BOTTOM_SHEET_ANNOUNCEMENT_VIEW',
  CT_TDS_BOOK_BOTTOM_SHEET_CLICK: 'CT_TDS_BOOK_BOTTOM_SHEET_CLICK',
});

export const MixpanelEvents = eventNames('analytics', {
  MPF_TDS_BOOK_BOTTOM_SHEET_ANNOUNCEMENT_VIEW: 'MPF_TDS_BOOK_BOTTOM_SHEET_ANNOUNCEMENT_VIEW',
  MPF_TDS_BOOK_BOTTOM_SHEET_CLICK: 'MPF_TDS_BOOK_BOTTOM_SHEET_CLICK',
});

/** As the last argument of `mixpanelEvent`, this is also added to all later events. */
const SOURCE = { tdsSource: 'lobby' };

/**
 * A refund goes first: if both records exist, only its fields are sent, with the type "refund". If
 * both are missing, the spread adds nothing and the type is "deductions". SOURCE comes after the
 * record, so its key wins over an equal one there.
 */
const properties = ({ deductions, refund }: Liability) => ({
  ...(refund ?? deductions),
  ...SOURCE,
  tdsEligibilityType: refund ? 'refund' : 'deductions',
});

export function taxNoticeShown(liability: Liability) {
  mixpanelEvent(MixpanelEvents.MPF_TDS_BOOK_BOTTOM_SHEET_ANNOUNCEMENT_VIEW, properties(liability), SOURCE);
  cleverTapEvent(CleverTapEvents.CT_TDS_BOOK_BOTTOM_SHEET_ANNOUNCEMENT_VIEW, properties(liability));
}

export function taxNoticePressed(liability: Liability) {
  mixpanelEvent(MixpanelEvents.MPF_TDS_BOOK_BOTTOM_SHEET_CLICK, properties(liability), SOURCE);
  cleverTapEvent(CleverTapEvents.CT_TDS_BOOK_BOTTOM_SHEET_CLICK, properties(liability));
}
