import { get, post, type ServerEnvelope } from '../http/ApiCall';
import type { LocationVerdict } from '../session/authActions';
import { baseUrl } from '../utils/urls';

/** Both ask whether the user may play for money there. */

export const apiCallForvalidateGeolocation = ({ latitude, longitude }: { latitude: number; longitude: number }) =>
  post<ServerEnvelope<LocationVerdict>>({
    url: `${baseUrl()}api/user/locationV2`,
    data: { lat: latitude, lng: longitude },
  });

/** The server keeps the state that is named here. */
export const apiCallForvalidateStatelocation = (state: string) =>
  get<ServerEnvelope<LocationVerdict>>({
    url: `${baseUrl()}api/user/setUserLocation?state=${encodeURIComponent(state)}`,
  });
