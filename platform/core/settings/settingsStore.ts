import { createReducer } from '@reduxjs/toolkit';
import { getLanguage } from '@/platform/i18n/languagesJson';
import { logoutUserSucceed } from '../session/authActions';
import { isFreeApp } from '../utils/editions';
import { appUpdateConfigOf, DEFAULT_APP_CONFIG } from './appUpdateConfig';
import { localizedList } from './localizedList';
import { FETCH_STATE, initialState } from './SettingsState';
import { setCurrentRoute, shownNonMandatoryUpdatePopUp } from './settingsActions';
import { settingsFromAppConfig, settingsFromAppContent } from './settingsFromRecords';
import {
  addCashBannerFetched,
  appConfigFileFailed,
  appConfigFileLoaded,
  appConfigRecordLoaded,
  appContentRecordLoaded,
  appUpdateConfigFailed,
  appUpdateConfigFetched,
  bannersFailed,
  bannersFetched,
  locationConfigFailed,
  locationConfigFetched,
  serverAppUpdate,
  shareImageFetched,
} from './settingsResults';

const LOCATION_SETTINGS_FAILED = 1;

/** Converts the banner of a deposit offer to the format of the other banners. Returns false if there is none. */
function addCashBannerOf({ bannerUrl, screenName }: ReturnType<typeof addCashBannerFetched>['response']) {
  if (isFreeApp() || !bannerUrl) return false;
  return { openUrlIn: 'app', conditional: 'always', screenName, mainImageUrl: bannerUrl, imageUrl: bannerUrl };
}

/** The reducer of `splashStore`, the platform's settings: remote configuration, banners and required updates. */
export const splashReducers = createReducer(initialState, (builder) =>
  builder
    .addCase(appConfigRecordLoaded, (state, { response }) => ({
      ...state,
      ...settingsFromAppConfig(response),
    }))
    .addCase(appContentRecordLoaded, (state, { response }) => ({
      ...state,
      ...settingsFromAppContent(response, state),
    }))
    .addCase(addCashBannerFetched, (state, { response }) => {
      state.addCashBanner = addCashBannerOf(response);
    })
    .addCase(shareImageFetched, (state, { shareImage }) => {
      state.shareImage = shareImage;
    })
    .addCase(bannersFetched, (state, { response }) => {
      // If there is no list, use an empty one, so that nothing waits for it.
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
      state.gotLocationStatus = LOCATION_SETTINGS_FAILED;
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
      // The store is created before the app's edition is known, so the defaults may be those of another edition.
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
    .addCase(appConfigFileLoaded, (state, { response }) => {
      state.appConfig = response;
      state.fetchAppConfigState = FETCH_STATE.LOADED;
    })
    .addCase(appConfigFileFailed, (state) => {
      state.fetchAppConfigState = FETCH_STATE.FAILED;
    })
    // The offers may be for this user only.
    .addCase(logoutUserSucceed, (state) => {
      state.addCashBanner = initialState.addCashBanner;
      state.banners = initialState.banners;
    }),
);
