import { get, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';
import type { WalletTdsData } from './tdsActions';

/** While the tax of the year is deducted, nobody adds, plays for or withdraws money. */
export const fetchTDSBlockStatus = () =>
  get<ServerEnvelope<{ blocked?: boolean }>>({ url: `${baseUrl()}api/tds-liability/block-status` });

/** How the tax of a withdrawal comes about. */
export const fetchTaxCalculation = (transactionId: number | string) =>
  get<ServerEnvelope<object>>({ url: `${baseUrl()}bfm/tds/info/${encodeURIComponent(transactionId)}` });

/** The tax on the balance at the end of the year. */
export const fetchTDSLiabilityInfo = () => get<ServerEnvelope<WalletTdsData>>({ url: `${baseUrl()}api/tds-liability` });
