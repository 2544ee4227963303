import { CleverTapEvents } from '@/src/core/analytics/CleverTapEvents';
import { cleverTapEvent } from '@/src/core/analytics/cleverTapEvent';
import { MixpanelEvents } from '@/src/core/analytics/MixpanelEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import type { Liability } from './taxStage';

const SOURCE = { tdsSource: 'lobby' };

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
