import { createAction } from '@reduxjs/toolkit';

/** The downloaded part of an update package, 0 to 1. */
export const setUpdateProgress = createAction<number>('SET_UPDATE_PROGRESS');
