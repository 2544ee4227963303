import { get, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';
import type { WalletTdsData } from './tdsActions';

/** What wallet, withdrawal and add cash ask; the tax screens, which load later, have `deductionCalls.ts`. */

/** While the tax of the year is deducted, nobody adds, plays for or withdraws money. */
export const fetchTDSBlockStatus = () =>
  get<ServerEnvelope<{ blocked?: boolean }>>({ url: `${baseUrl()}api/tds-liability/block-status`, onlyReads: true });

/** The tax on the balance at the end of the year. */
export const fetchTDSLiabilityInfo = () =>
  get<ServerEnvelope<WalletTdsData>>({ url: `${baseUrl()}api/tds-liability`, onlyReads: true });
