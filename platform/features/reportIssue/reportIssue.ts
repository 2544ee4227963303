import { post } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';

/** The game that a report is about. */
export interface ReportedGame {
  id: number | string;
  /** What the ID identifies. */
  idType: number;
  gamename: string;
}

interface IssueReport extends ReportedGame {
  mail: string;
  description: string;
}

export const reportIssue = (report: IssueReport) => post({ url: `${baseUrl()}api/rab/reportIssue`, data: report });
