import { URL_ENDPOINTS } from '../endpoints';
import { get, post, put, type ServerEnvelope } from '../http/ApiCall';
import type { ProfileUpdate } from './profileActions';
import type {
  CashProfileReply,
  CurrentBalanceReply,
  HamburgerReply,
  ProfileReply,
  ProfileUpdateReply,
} from './profileResults';

export const fetchCurrentBalanceV2 = () =>
  get<ServerEnvelope<CashProfileReply>>({ url: URL_ENDPOINTS.urlCurrentBalanceV2, onlyReads: true });

export const getProfileData = () =>
  get<ServerEnvelope<ProfileReply>>({ url: URL_ENDPOINTS.urlGetProfileData, onlyReads: true });

export const getWalletBalance = () =>
  get<ServerEnvelope<CurrentBalanceReply>>({ url: URL_ENDPOINTS.urlCurrentBalance, onlyReads: true });

/** Sends only what is given. */
export const updateProfile = ({ mobileNumber, displayName, firstName, lastName, emailId, language }: ProfileUpdate) =>
  put<ServerEnvelope<ProfileUpdateReply>>({
    url: URL_ENDPOINTS.urlUpdateProfileData,
    data: { mobile: mobileNumber, displayName, fName: firstName, lName: lastName, email: emailId, language },
  });

export const getInfluencerStatus = () =>
  get<ServerEnvelope<{ currentInfluencerStatus?: string }>>({
    url: URL_ENDPOINTS.urlToGetInfluencerStatus,
    onlyReads: true,
  });

export const addGoogleMail = ({ payload }: { payload: { googleAuthToken: string } }) =>
  post<ServerEnvelope<{ email?: string }>>({ url: URL_ENDPOINTS.urlAddGoogleMail, data: payload });

export const getHamburgerProfileData = () =>
  get<ServerEnvelope<HamburgerReply>>({ url: URL_ENDPOINTS.urlToGetHamburgerProfileData, onlyReads: true });
