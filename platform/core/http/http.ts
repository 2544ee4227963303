import axios from 'axios';
import { inBrowser } from '@/device/system';

const isJson = (data: unknown) => data?.constructor === Object || Array.isArray(data);

/** The HTTP client for the platform's servers. Use it only through `get`, `post` and `put` in `ApiCall.ts`. */
export const http = axios.create({
  // In a browser, only `fetch` can omit the cookies from a request to the page's own origin.
  adapter: inBrowser ? 'fetch' : 'xhr',
  // Strings are sent as they are: the default transform would put quotes around them.
  transformRequest: (data) => (isJson(data) ? JSON.stringify(data) : data),
});
