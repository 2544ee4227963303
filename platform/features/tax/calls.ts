import { get, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';
import type { WalletTdsData } from './tdsActions';

/**
 * Calls about the tax at the end of the year. `deductionCalls.ts` has those about deducted tax and its certificates.
 */

/** Asks whether the year's tax is now being deducted. Meanwhile, players can't deposit, withdraw or play for money. */
export const fetchTDSBlockStatus = () =>
  get<ServerEnvelope<{ blocked?: boolean }>>({ url: `${baseUrl()}api/tds-liability/block-status`, onlyReads: true });

/** Loads the tax on the balance at the end of the year. */
export const fetchTDSLiabilityInfo = () =>
  get<ServerEnvelope<WalletTdsData>>({ url: `${baseUrl()}api/tds-liability`, onlyReads: true });
