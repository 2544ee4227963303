import { TorvexPlatform } from '../registry/TorvexPlatform';

/** Read at the call: the registry is filled after the modules have loaded. */
export const baseUrl = () => TorvexPlatform.getUrls()?.BASE_URL ?? '';
export const hostUrl = () => TorvexPlatform.getUrls()?.HOST_URL ?? '';
export const s3Url = () => TorvexPlatform.getUrls()?.S3_URL ?? '';
export const chatSupportUrl = () => TorvexPlatform.getUrls()?.CHAT_SUPPORT_URL;
export const gstUrl = () => TorvexPlatform.getUrls()?.GST_URL;

/** Where explainer videos lie, and players publish their own. The local server plays that site too. */
export const videoSiteUrl = () => process.env.EXPO_PUBLIC_VIDEO_SITE_URL ?? `${hostUrl()}/videos/`;
