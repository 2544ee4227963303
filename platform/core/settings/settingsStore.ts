import { createReducer } from '@reduxjs/toolkit';
import { getLanguage } from '@/platform/i18n/languagesJson';
import { logoutUserSucceed } from '../session/authActions';
import { isFreeApp } from '../utils/editions';
import { appUpdateConfigOf, DEFAULT_APP_CONFIG } from './appUpdateConfig';
import { localizedList } from './localizedList';
import { FETCH_STATE, initialState } from './SettingsState';
import { setCurrentRoute, shownNonMandatoryUpdatePopUp } from './settingsActions';
import { contentOf, settingsOf } from './settingsOf';
import {
  addCashBannerFetched,
  appConfigFailed,
  appConfigFetched,
  appContentFetched,
  appUpdateConfigFailed,
  appUpdateConfigFetched,
  bannersFailed,
  bannersFetched,
  configFetched,
  locationConfigFailed,
  locationConfigFetched,
  serverAppUpdate,
  shareImageFetched,
} from './settingsResults';

/** The server's own offer, in the shape of the other banners. */
function addCashBannerOf({ bannerUrl, screenName }: ReturnType<typeof addCashBannerFetched>['response']) {
  if (isFreeApp() || !bannerUrl) return false;
  return { openUrlIn: 'app', conditional: 'always', screenName, mainImageUrl: bannerUrl, imageUrl: bannerUrl };
}

/** The platform's settings: remote configuration, downloaded files, and what the server says of updates. */
export const splashReducers = createReducer(initialState, (builder) =>
  builder
    .addCase(configFetched, (state, { response }) => ({
      ...state,
      ...settingsOf(response),
    }))
    .addCase(appContentFetched, (state, { response }) => ({
      ...state,
      ...contentOf(response, state),
    }))
    .addCase(addCashBannerFetched, (state, { response }) => {
      state.addCashBanner = addCashBannerOf(response);
    })
    .addCase(shareImageFetched, (state, { shareImage }) => {
      state.shareImage = shareImage;
    })
    .addCase(bannersFetched, (state, { response }) => {
      // Without a list there is nothing to wait for.
      state.banners = localizedList(response.promoMessages, getLanguage.getValue()) ?? [];
    })
    .addCase(bannersFailed, (state) => {
      state.banners ??= [];
    })
    .addCase(locationConfigFetched, (state, { response }) => {
      state.bannedStates = response.bannedStates;
      state.coordinates = response.coordinates;
    })
    .addCase(locationConfigFailed, (state) => {
      state.bannedStates = null;
      state.gotLocationStatus = 1;
    })
    .addCase(serverAppUpdate, (state, { payload }) => {
      state.serverAppUpdate = { showServerUpdate: true, serverUpdateMessage: payload?.message };
    })
    .addCase(appUpdateConfigFetched, (state, { response }) => {
      const { installedCodePushVersion, updateConfig = {} } = response;
      state.appUpdateConfig = { installedCodePushVersion, ...appUpdateConfigOf(updateConfig) };
      state.fetchAppUpdateConfigState = FETCH_STATE.LOADED;
    })
    .addCase(appUpdateConfigFailed, (state) => {
      // Which edition this is was not known yet when the store was made.
      if (state.fetchAppUpdateConfigState === FETCH_STATE.WAITING)
        state.appUpdateConfig = appUpdateConfigOf(DEFAULT_APP_CONFIG);
      state.fetchAppUpdateConfigState = FETCH_STATE.FAILED;
    })
    .addCase(shownNonMandatoryUpdatePopUp, (state) => {
      state.shownNonMandatoryUpdatePopUp = true;
    })
    .addCase(setCurrentRoute, (state, { payload }) => {
      state.currentRoute = payload.route;
    })
    .addCase(appConfigFetched, (state, { response }) => {
      state.appConfig = response;
      state.fetchAppConfigState = FETCH_STATE.LOADED;
    })
    .addCase(appConfigFailed, (state) => {
      state.fetchAppConfigState = FETCH_STATE.FAILED;
    })
    // The one thing here that was meant for the user who leaves.
    .addCase(logoutUserSucceed, (state) => {
      state.addCashBanner = initialState.addCashBanner;
    }),
);
