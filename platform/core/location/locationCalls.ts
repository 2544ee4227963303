import { get, post, type ServerEnvelope } from '../http/ApiCall';
import type { LocationVerdict } from '../session/authActions';
import { baseUrl } from '../utils/urls';

/** Both calls ask whether the user may play for money at that location. */

export const apiCallForvalidateGeolocation = ({ latitude, longitude }: { latitude: number; longitude: number }) =>
  post<ServerEnvelope<LocationVerdict>>({
    url: `${baseUrl()}api/user/locationV2`,
    data: { lat: latitude, lng: longitude },
  });

/** The server stores this state for the user. */
export const apiCallForvalidateStatelocation = (state: string) =>
  get<ServerEnvelope<LocationVerdict>>({
    url: `${baseUrl()}api/user/setUserLocation?state=${encodeURIComponent(state)}`,
  });
