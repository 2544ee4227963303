import { post } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';

/** The game that a report is about. */
export interface ReportedGame {
  id: number | string;
  /** What `id` identifies: 1 for the current match, or 5 to 8 for a past game, by its kind (`HELP_GAME_ID`). */
  idType: number;
  gamename: string;
}

interface IssueReport extends ReportedGame {
  mail: string;
  description: string;
}

/** Sends a player's report to the support team. */
export const reportIssue = (report: IssueReport) => post({ url: `${baseUrl()}api/rab/reportIssue`, data: report });
