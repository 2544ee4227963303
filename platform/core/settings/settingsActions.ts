import { createAction } from '@reduxjs/toolkit';
import type { ResultCallback } from '../profile/profileActions';
import { actionWith } from '../store/actionWith';

/** Copies the remote record "app_config" to the settings. */
export const getConfigAction = createAction('TORVEX_GET_CONFIG');

/** Copies the remote record "app_content" to the settings. */
export const getAppContentJSON = createAction('TORVEX_GET_APP_CONTENT_JSON');

export const getAddCashBannerConfigJSON = createAction('TORVEX_GET_ADD_CASH_BANNER_JSON');

/** Loads the picture that is sent with an invitation. */
export const getShareImage = createAction('GET_SHARE_IMAGE');

export const getBannerConfigJSON = actionWith('TORVEX_GET_BANNER_CONFIG_JSON', (callback?: ResultCallback) => ({
  callback,
}));

/** Loads the list of states in which paid games are banned. */
export const getLocationConfig = actionWith('GET_LOCATION_CONFIG', (callback?: ResultCallback) => ({ callback }));

export const getAppUpdateData = createAction('TORVEX_GET_APPUPDATE_CONFIG_JSON');

/** Marks the optional update as offered, so that it is offered only once per launch. */
export const shownNonMandatoryUpdatePopUp = createAction('SHOWN_NON_MANDATORY_UPDATE_POPUP');

/** Stores the open route while an optional update is offered: the offer closes on some screens. */
export const setCurrentRoute = createAction('SET_CURRENT_ROUTE', (route: string) => ({ payload: { route } }));

/** Loads the file at the game's `APP_CONFIG_URL`. It has nothing to do with the record "app_config". */
export const getAppConfig = createAction('GET_APP_CONFIG');
