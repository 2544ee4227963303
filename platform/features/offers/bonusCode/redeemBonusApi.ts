import { post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';
import type { redeemBonusAction } from './redeemBonusActions';

export interface RedeemReply {
  /** 0 means that the code was redeemed. Other numbers are reasons for a refusal. */
  statusId?: number | string | null;
  /** In rupees. */
  amount?: number;
  /** See `REDEEM_TYPE` in `redeemCode.ts`. */
  'reward-type'?: number | string | null;
  Message?: string;
}

export const redeemBonusApi = ({ params }: ReturnType<typeof redeemBonusAction>) =>
  post<ServerEnvelope<RedeemReply>>({ url: `${baseUrl()}api/voucher/redeemption`, data: params });
