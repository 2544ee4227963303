import axios from 'axios';
import { inBrowser } from '@/device/system';

const isJson = (data: unknown) => data?.constructor === Object || Array.isArray(data);

/** The connection to the platform's servers. Nothing else sends through it. */
export const http = axios.create({
  // In a browser only "fetch" can leave the cookies out of a request to the page's own server.
  adapter: inBrowser ? 'fetch' : 'xhr',
  // A text is sent as it is; the stock step would put plain ones in quotes.
  transformRequest: (data) => (isJson(data) ? JSON.stringify(data) : data),
});
