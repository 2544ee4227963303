import { get, post, type ServerEnvelope } from '../http/ApiCall';
import { baseUrl } from '../utils/urls';
import type { InstantAddress, LocationVerdict, SessionResponse } from './authActions';

const LOGOUT_WAIT_MS = 3_000;

export const startSession = () => get<ServerEnvelope<SessionResponse['data']>>({ url: `${baseUrl()}api/user/session` });

/** Nobody should wait long to be signed out: the phone forgets the session even if the server does not answer. */
export const logout = () => post({ url: `${baseUrl()}api/auth/logout`, data: {}, timer: LOGOUT_WAIT_MS });

/** The one reply whose payload lies beside "data". */
export const getInstantAddressVerificationData = () =>
  get<ServerEnvelope & { addressValidationConfig?: InstantAddress }>({ url: `${baseUrl()}api/global/config` });

export const apiCallForvalidateGeolocation = ({ latitude, longitude }: { latitude: number; longitude: number }) =>
  post<ServerEnvelope<LocationVerdict>>({
    url: `${baseUrl()}api/user/locationV2`,
    data: { lat: latitude, lng: longitude },
  });

export const apiCallForvalidateStatelocation = (state: string) =>
  get<ServerEnvelope<LocationVerdict>>({
    url: `${baseUrl()}api/user/setUserLocation?state=${encodeURIComponent(state)}`,
  });
