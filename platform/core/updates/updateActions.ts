export const SET_UPDATE_PROGRESS = 'SET_UPDATE_PROGRESS';

/** The downloaded part of an update package, 0 to 1. */
export const setUpdateProgress = (payload: number) => ({ type: SET_UPDATE_PROGRESS, payload }) as const;
