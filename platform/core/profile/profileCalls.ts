import { URL_ENDPOINTS } from '../endpoints';
import { get, post, put, type ServerEnvelope } from '../http/ApiCall';
import type { ProfileUpdate } from './profileActions';
import type {
  CashProfileReply,
  CurrentBalanceReply,
  HamburgerReply,
  InfluencerStatusReply,
  ProfileReply,
  ProfileUpdateReply,
} from './profileResults';

/** Returns all balances and the KYC status. */
export const fetchCurrentBalanceV2 = () =>
  get<ServerEnvelope<CashProfileReply>>({ url: URL_ENDPOINTS.urlCurrentBalanceV2, onlyReads: true });

export const getProfileData = () =>
  get<ServerEnvelope<ProfileReply>>({ url: URL_ENDPOINTS.urlGetProfileData, onlyReads: true });

/** Returns only some of the balances, for the lobby's header. */
export const getWalletBalance = () =>
  get<ServerEnvelope<CurrentBalanceReply>>({ url: URL_ENDPOINTS.urlCurrentBalance, onlyReads: true });

/** Sends only the given fields: the server refuses empty strings. */
export function updateProfile({ mobileNumber, firstName, lastName, emailId, ...unchangedNames }: ProfileUpdate) {
  const fields = { mobile: mobileNumber, fName: firstName, lName: lastName, email: emailId, ...unchangedNames };
  return put<ServerEnvelope<ProfileUpdateReply>>({
    url: URL_ENDPOINTS.urlUpdateProfileData,
    data: Object.fromEntries(Object.entries(fields).filter(([, value]) => value)),
  });
}

export const getInfluencerStatus = () =>
  get<ServerEnvelope<InfluencerStatusReply>>({
    url: URL_ENDPOINTS.urlToGetInfluencerStatus,
    onlyReads: true,
  });

export const addGoogleMail = ({ payload }: { payload: { googleAuthToken: string } }) =>
  post<ServerEnvelope<{ email?: string }>>({ url: URL_ENDPOINTS.urlAddGoogleMail, data: payload });

export const getHamburgerProfileData = () =>
  get<ServerEnvelope<HamburgerReply>>({ url: URL_ENDPOINTS.urlToGetHamburgerProfileData, onlyReads: true });
