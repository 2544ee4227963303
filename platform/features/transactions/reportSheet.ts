import { observable } from '@/device/observable';
import { atLogout } from '@/platform/core/session/atLogout';

/**
 * The state of the sheet on which the player chooses a report. A choice opens another screen and hides the sheet. If
 * the player returns without having requested the report, the sheet opens again; otherwise it stays closed.
 */
export const reportSheet = observable<'closed' | 'open' | 'hiddenUntilReturn'>('closed');

export const closeReportSheet = () => reportSheet.set('closed');
atLogout(closeReportSheet);
