/*
 * Holds the action type strings of the settings and the plain creators for requests and for two
 * direct state changes. The creators in `splashResults.ts` take their types from the same table.
 * Reducers match on the string alone, and the request strings here equal those in
 * `settingsActions.ts`, so a string changed in one place no longer matches the other.
 */
import type { ResultCallback } from '../profile/profileActions';

/**
 * `as const` keeps each value a literal type instead of `string`. Keys and values differ in
 * places: some values have a prefix that the key lacks, and `GET_LOCATION_CONFIG_FAILURE` and
 * `GET_LOCATION_CONFIG_FAILED` are two separate actions.
 */
export const ActionTypes = {
  GET_CONFIG: 'TORVEX_GET_CONFIG',
  GET_CONFIG_SUCCEEDED: 'TORVEX_GET_CONFIG_SUCCEEDED',
  GET_APP_CONTENT_JSON: 'TORVEX_GET_APP_CONTENT_JSON',
  GET_APP_CONTENT_SUCCEEDED: 'TORVEX_GET_APP_CONTENT_SUCCEEDED',
  GET_ADD_CASH_BANNER_JSON: 'TORVEX_GET_ADD_CASH_BANNER_JSON',
  GET_ADD_CASH_BANNER_JSON_SUCCEEDED: 'TORVEX_GET_ADD_CASH_BANNER_JSON_SUCCEEDED',
  GET_SHARE_IMAGE: 'GET_SHARE_IMAGE',
  SET_SHARE_IMAGE: 'SET_SHARE_IMAGE',
  GET_BANNER_CONFIG_JSON: 'TORVEX_GET_BANNER_CONFIG_JSON',
  GET_BANNER_CONFIG_JSON_SUCCEEDED: 'TORVEX_GET_BANNER_CONFIG_JSON_SUCCEEDED',
  GET_BANNER_CONFIG_JSON_FAILED: 'TORVEX_GET_BANNER_CONFIG_JSON_FAILED',
  GET_LOCATION_CONFIG: 'GET_LOCATION_CONFIG',
  GET_LOCATION_CONFIG_SUCCESS: 'GET_LOCATION_CONFIG_SUCCESS',
  GET_LOCATION_CONFIG_FAILURE: 'GET_LOCATION_CONFIG_FAILURE',
  GET_LOCATION_CONFIG_JSON: 'GET_LOCATION_CONFIG_JSON',
  GET_LOCATION_CONFIG_FAILED: 'TORVEX_GET_LOCATION_CONFIG_FAILED',
  SERVER_APP_UPDATE: 'SERVER_APP_UPDATE',
  GET_APPUPDATE_CONFIG_JSON: 'TORVEX_GET_APPUPDATE_CONFIG_JSON',
  GET_APPUPDATE_CONFIG_JSON_SUCCEEDED: 'TORVEX_GET_APPUPDATE_CONFIG_JSON_SUCCEEDED',
  GET_APPUPDATE_CONFIG_JSON_FAILED: 'TORVEX_GET_APPUPDATE_CONFIG_JSON_FAILED',
  SHOWN_NON_MANDATORY_UPDATE_POPUP: 'SHOWN_NON_MANDATORY_UPDATE_POPUP',
  SET_CURRENT_ROUTE: 'SET_CURRENT_ROUTE',
  GET_APP_CONFIG: 'GET_APP_CONFIG',
  GET_APP_CONFIG_SUCCEEDED: 'GET_APP_CONFIG_SUCCEEDED',
  GET_APP_CONFIG_FAILED: 'GET_APP_CONFIG_FAILED',
} as const;

/** Takes the remote "app_config" over into the settings. */
export const getConfigAction = () => ({ type: ActionTypes.GET_CONFIG });

/** Takes the remote "app_content" over into the settings. */
export const getAppContentJSON = () => ({ type: ActionTypes.GET_APP_CONTENT_JSON });

/**
 * The table has a success type for this request but none for a failure.
 */
export const getAddCashBannerConfigJSON = () => ({ type: ActionTypes.GET_ADD_CASH_BANNER_JSON });

/**
 * Its result arrives as `SET_SHARE_IMAGE`, outside the "_SUCCEEDED" pattern.
 */
export const getShareImage = () => ({ type: ActionTypes.GET_SHARE_IMAGE });

/**
 * The callback sits beside `type`, not in a payload, and is undefined if the caller passes none.
 */
export const getBannerConfigJSON = (callback?: ResultCallback) => ({
  type: ActionTypes.GET_BANNER_CONFIG_JSON,
  callback,
});

export const getLocationConfig = () => ({ type: ActionTypes.GET_LOCATION_CONFIG });

export const getAppUpdateData = () => ({ type: ActionTypes.GET_APPUPDATE_CONFIG_JSON });

/** The popup of an update that can wait has been shown in this run. */
export const shownNonMandatoryUpdatePopUp = () => ({ type: ActionTypes.SHOWN_NON_MANDATORY_UPDATE_POPUP });

/**
 * The route is wrapped in `payload` because the reducer reads `payload.route`.
 */
export const setCurrentRoute = (route: string) => ({ type: ActionTypes.SET_CURRENT_ROUTE, payload: { route } });

/**
 * Concerns the separate configuration file, whose content is stored whole as `appConfig`, while
 * `getConfigAction` is for the record.
 */
export const getAppConfig = () => ({ type: ActionTypes.GET_APP_CONFIG });
