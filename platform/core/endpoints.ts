import { baseUrl, hostUrl } from './utils/urls';

const api = (path: string) => baseUrl() + path;
const site = (path: string) => hostUrl() + path;

/** Server calls for the profile and the wallet. Getters, because the hosts are not known yet when this module loads. */
export const URL_ENDPOINTS = {
  /** Version 2 of `urlGetProfileData`, despite its name. */
  get urlCurrentBalanceV2() {
    return api('bfm/api/v2/getcashprofile');
  },
  get urlGetProfileData() {
    return api('bfm/api/getcashprofile');
  },
  get urlCurrentBalance() {
    return api('bfm/api/currentBalance');
  },
  get totalGameSummaryURL() {
    return api('api/v2/total-game-summary');
  },
  get urlToGetInfluencerStatus() {
    return api('api/influencer/getInfluencerStatus');
  },
  get casualGameSummaryURL() {
    return api('api/casualGameSummary');
  },
  get pokerGameSummaryURL() {
    return api('api/pokerGameSummary');
  },
  get rummyGameSummaryURL() {
    return api('api/rummyGameSummary');
  },
  get fantasyGameSummaryURL() {
    return api('api/fantasyGameSummary');
  },
  get urlUpdateProfileData() {
    return api('api/user/update');
  },
  get urlAddGoogleMail() {
    return api('api/user/addGoogle');
  },
  get urlToGetHamburgerProfileData() {
    return api('api/user/hamburger');
  },
};

/** Pages of the product's website. */
export const STATIC_URL = {
  get freshdesk() {
    return site('/freshdesk.html');
  },
  get howToPlay() {
    return site('/help/#watchvideo');
  },
};
