import { createAction } from '@reduxjs/toolkit';

/** The download progress of an update package, from 0 to 1. */
export const setUpdateProgress = createAction<number>('SET_UPDATE_PROGRESS');
