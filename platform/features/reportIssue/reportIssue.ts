import { post } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';

/** What an issue is about. */
export interface ReportedGame {
  id: number | string;
  /** What kind of id that is. */
  idType: number;
  gamename: string;
}

interface IssueReport extends ReportedGame {
  mail: string;
  description: string;
}

export const reportIssue = (report: IssueReport) => post({ url: `${baseUrl()}api/rab/reportIssue`, data: report });
