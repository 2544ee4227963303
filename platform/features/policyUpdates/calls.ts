import { get, post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';

/** Sent back to the server unchanged, including any unknown fields. */
export interface Policy {
  policyType: string;
  link?: string;
  iconUrl?: string;
}

export const getPolicyUpdates = () =>
  get<ServerEnvelope<{ policyDataResponse?: unknown }>>({
    url: `${baseUrl()}api/user/appLaunch/userPayLoad`,
    onlyReads: true,
  });

export const addUserConsent = (policies: object[]) =>
  post({ url: `${baseUrl()}api/user/policyDetails/addUserConsent`, data: policies });
