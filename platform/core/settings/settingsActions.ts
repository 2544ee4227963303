import { createAction } from '@reduxjs/toolkit';
import type { ResultCallback } from '../profile/profileActions';
import { actionWith } from '../store/actionWith';

/** Applies the remote "app_config" to the settings. */
export const getConfigAction = createAction('TORVEX_GET_CONFIG');

/** Applies the remote "app_content" to the settings. */
export const getAppContentJSON = createAction('TORVEX_GET_APP_CONTENT_JSON');

export const getAddCashBannerConfigJSON = createAction('TORVEX_GET_ADD_CASH_BANNER_JSON');

export const getShareImage = createAction('GET_SHARE_IMAGE');

export const getBannerConfigJSON = actionWith('TORVEX_GET_BANNER_CONFIG_JSON', (callback?: ResultCallback) => ({
  callback,
}));

export const getLocationConfig = actionWith('GET_LOCATION_CONFIG', (callback?: ResultCallback) => ({ callback }));

export const getAppUpdateData = createAction('TORVEX_GET_APPUPDATE_CONFIG_JSON');

/** Notes that the popup for an optional update has been shown since the app's launch. */
export const shownNonMandatoryUpdatePopUp = createAction('SHOWN_NON_MANDATORY_UPDATE_POPUP');

export const setCurrentRoute = createAction('SET_CURRENT_ROUTE', (route: string) => ({ payload: { route } }));

export const getAppConfig = createAction('GET_APP_CONFIG');
