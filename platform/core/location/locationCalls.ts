import { get, post, type ServerEnvelope } from '../http/ApiCall';
import type { LocationVerdict } from '../session/authActions';
import { baseUrl } from '../utils/urls';

/** Both calls ask the server whether the user may play for money at a location: some states of India forbid it. */

export const apiCallForvalidateGeolocation = ({ latitude, longitude }: { latitude: number; longitude: number }) =>
  post<ServerEnvelope<LocationVerdict>>({
    url: `${baseUrl()}api/user/locationV2`,
    data: { lat: latitude, lng: longitude },
  });

/** For a state that the user has chosen from a list. The server also stores it as the user's state. */
export const apiCallForvalidateStatelocation = (state: string) =>
  get<ServerEnvelope<LocationVerdict>>({
    url: `${baseUrl()}api/user/setUserLocation?state=${encodeURIComponent(state)}`,
  });
