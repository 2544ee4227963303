import { TorvexPlatform } from '../registry/TorvexPlatform';

/** Functions, because the registry is initialised after the modules have loaded. */
export const baseUrl = () => TorvexPlatform.getUrls()?.BASE_URL ?? '';
export const hostUrl = () => TorvexPlatform.getUrls()?.HOST_URL ?? '';
export const s3Url = () => TorvexPlatform.getUrls()?.S3_URL ?? '';
export const chatSupportUrl = () => TorvexPlatform.getUrls()?.CHAT_SUPPORT_URL;
export const gstUrl = () => TorvexPlatform.getUrls()?.GST_URL;

/** The site that hosts the explainer videos and those published by players. The local server stands in for it. */
export const videoSiteUrl = () => process.env.EXPO_PUBLIC_VIDEO_SITE_URL ?? `${hostUrl()}/videos/`;
