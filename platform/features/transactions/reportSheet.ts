import { observable } from '@/device/observable';
import { atLogout } from '@/platform/core/session/atLogout';

/**
 * The state of the sheet to choose a report. A player who chooses one but returns without requesting it finds the sheet
 * open again. It closes once a report is on its way, even if the response is late.
 */
export const reportSheet = observable<'closed' | 'open' | 'mustReturn'>('closed');

export const closeReportSheet = () => reportSheet.set('closed');
atLogout(closeReportSheet);
