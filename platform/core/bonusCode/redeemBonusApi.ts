import { post, type ServerEnvelope } from '../http/ApiCall';
import { baseUrl } from '../utils/urls';
import type { redeemBonusAction } from './redeemBonusActions';

export interface RedeemReply {
  /** 0: redeemed. */
  statusId?: number | string;
  amount?: number;
  'reward-type'?: number | string;
  Message?: string;
}

export const redeemBonusApi = ({ params }: ReturnType<typeof redeemBonusAction>) =>
  post<ServerEnvelope<RedeemReply>>({ url: `${baseUrl()}api/voucher/redeemption`, data: params });
