import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { shallowEqual, useSelector } from 'react-redux';
import createSagaMiddleware from 'redux-saga';
import { platformReducers, TorvexPlatform } from '@/platform';
import { gameTableModalReducer, gameTableReducer } from '@/src/gameTable/engine/gameTableSlice';
import { rootWatcher } from './rootWatcher';
import { assetStoreReducer } from './slices/assetStore';
import { bannersReducer } from './slices/banners';
import { gameLobbyReducer } from './slices/cashGame';
import { experimentReducer } from './slices/experiment';
import { gameReminderReducer } from './slices/gameReminders';
import { matchMakingReducer } from './slices/gameSearch';
import { modalReducer } from './slices/modal';
import { tabsReducer } from './slices/tabs';
import { casualTournamentReducer } from './slices/tournament';

const rootReducer = combineReducers({
  banners: bannersReducer,
  tabs: tabsReducer,
  modal: modalReducer,
  gameTable: gameTableReducer,
  gameTableModal: gameTableModalReducer,
  gameReminders: gameReminderReducer,
  cashGame: gameLobbyReducer,
  gameSearch: matchMakingReducer,
  tournament: casualTournamentReducer,
  experiment: experimentReducer,
  assetStore: assetStoreReducer,
  ...platformReducers,
});

export type RootState = ReturnType<typeof rootReducer>;

const watchers = createSagaMiddleware();

export const store = configureStore({
  reducer: rootReducer,
  // Platform actions carry callbacks, and table snapshots are too large to be compared after every action.
  middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }).concat(watchers),
});

// The platform's watchers reach the store through the registry.
TorvexPlatform.setStoreInstance(store);
watchers.run(rootWatcher);

/** Draws its screen again only when a top-level field of the selected value has changed. */
export const useShallowSelector = <Selected>(selector: (state: RootState) => Selected): Selected =>
  useSelector(selector, shallowEqual);
