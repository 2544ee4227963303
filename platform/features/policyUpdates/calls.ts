import { get, post, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';

/** Consent is given by sending the same record back, including any fields that the app doesn't know. */
export interface Policy {
  /** Its name, as shown to the user. */
  policyType: string;
  link?: string;
  iconUrl?: string;
}

/** Requests the policies that the user has not accepted yet. */
export const getPolicyUpdates = () =>
  get<ServerEnvelope<{ policyDataResponse?: unknown }>>({
    url: `${baseUrl()}api/user/appLaunch/userPayLoad`,
    onlyReads: true,
  });

export const addUserConsent = (policies: object[]) =>
  post({ url: `${baseUrl()}api/user/policyDetails/addUserConsent`, data: policies });
