import { get, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';
import type { WalletTdsData } from './tdsActions';

/** Calls of the wallet, withdrawals and deposits. `deductionCalls.ts` has those of the tax screens, loaded later. */

/** Asks whether the year's tax is being deducted. Meanwhile nobody can deposit, play for or withdraw money. */
export const fetchTDSBlockStatus = () =>
  get<ServerEnvelope<{ blocked?: boolean }>>({ url: `${baseUrl()}api/tds-liability/block-status`, onlyReads: true });

/** Loads the tax on the balance at the end of the year. */
export const fetchTDSLiabilityInfo = () =>
  get<ServerEnvelope<WalletTdsData>>({ url: `${baseUrl()}api/tds-liability`, onlyReads: true });
