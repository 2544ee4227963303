import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { shallowEqual, useSelector } from 'react-redux';
import createSagaMiddleware from 'redux-saga';
import { atLogout, platformReducers, TorvexPlatform } from '@/platform';
import { assetStoreReducer } from '@/src/gameTable/engine/assetStore';
import { gameTableReducer } from '@/src/gameTable/engine/gameTableSlice';
import { bannersReducer } from '@/src/lobby/state/banners';
import { gameLobbyReducer } from '@/src/lobby/state/cashGame';
import { gameReminderReducer } from '@/src/lobby/state/gameReminders';
import { modalReducer } from '@/src/lobby/state/modal';
import { tabsReducer } from '@/src/lobby/state/tabs';
import { matchMakingReducer } from '@/src/matchmaking/state/gameSearch';
import { casualTournamentReducer } from '@/src/tournament/state/tournament';
import { gameTableModalReducer } from './dialogs/gameTableModal';
import { experimentReducer } from './experiment';
import { GLOBAL_ACTIONS } from './globalActions';
import { rootWatcher } from './rootWatcher';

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

const sagaMiddleware = createSagaMiddleware();

/** The app's only store, with the state of the game and of the platform. */
export const store = configureStore({
  reducer: rootReducer,
  // Platform actions contain callbacks, and table snapshots are too large to compare after every action.
  middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }).concat(sagaMiddleware),
});

// The platform's sagas access the store through this registry.
TorvexPlatform.setStoreInstance(store);
sagaMiddleware.run(rootWatcher);

atLogout(() => store.dispatch(GLOBAL_ACTIONS.CLEAR_APP()));

/** Selects a record from the store. The component rerenders only when one of the record's fields has changed. */
export const useShallowSelector = <Selected>(selector: (state: RootState) => Selected): Selected =>
  useSelector(selector, shallowEqual);
