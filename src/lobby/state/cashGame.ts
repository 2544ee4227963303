import { createAction, createReducer } from '@reduxjs/toolkit';
import type {
  BattleTile,
  ContestDetail,
  GameSelectResponse,
  TemplateUpdate,
  TileContest,
} from '@/protocol/lobbyRecords';
import { CONTEST_STATUS } from '@/protocol/lobbyValues';
import { callActions } from '@/src/core/callActions';
import { GLOBAL_ACTIONS } from '@/src/core/globalActions';

/** A contest as the tiles show it. Its number of players is missing until an update about it arrives. */
export type ShownContest = Partial<TileContest & ContestDetail>;

export const LOBBY_ACTIONS = {
  FETCH_GAME_DETAIL: callActions<GameSelectResponse>('FETCH_GAME_DETAIL'),
  UPDATE_ONLINE_PLAYER_COUNT: createAction<{ onlinePlayerCount: number }>('UPDATE_ONLINE_PLAYER_COUNT'),
  /** Status texts for the tiles, such as "Player waiting", by battle id. */
  UPDATE_TEMPLATE_STATUS: createAction<Record<string, TemplateUpdate>>('UPDATE_TEMPLATE_STATUS'),
  REMOVE_TEMPLATE_STATUS: createAction<string>('REMOVE_TEMPLATE_STATUS'),
  SET_TEMPLATE_ID_FOR_WIDGET: createAction<string>('SET_TEMPLATE_ID_FOR_WIDGET'),
  UPDATE_CONTEST_DETAILS: createAction<{ templateId: string; contestDetails?: ContestDetail }>(
    'UPDATE_CONTEST_DETAILS',
  ),
};

/** An update with both times is complete: if it lacks one of these fields, the value is 0 or false, not unchanged. */
const CONTEST_DEFAULTS: ShownContest = { isUserJoined: false, playerCount: 0, status: 0 };
/** With these, the player is no longer in the contest, even if the update doesn't say so. */
const ENDED_STATUSES: unknown[] = [CONTEST_STATUS.CONTEST_ENDED, CONTEST_STATUS.CONTEST_CANCELED];

interface CashGameState {
  /** The last response with the available battles. */
  gameInfo: Partial<GameSelectResponse>;
  /** The same battles by id. */
  battles: Record<string, BattleTile>;
  /** Whether a request is running; initially true. */
  isLoading: boolean;
  /** Why the last request failed; "" if it succeeded. */
  errorMessage: string;
  /** The status texts that the tiles show at the moment, by battle id. */
  battlesStatus: Record<string, TemplateUpdate | undefined>;
  onlinePlayerCount: number;
  /** The battle whose contest the floating card shows; "" for none. */
  activeTemplateIdForWidget: string;
  contestDetails: Record<string, ShownContest>;
}

const initialState: CashGameState = {
  gameInfo: {},
  isLoading: true,
  errorMessage: '',
  battles: {},
  battlesStatus: {},
  onlinePlayerCount: 0,
  activeTemplateIdForWidget: '',
  contestDetails: {},
};

const { FETCH_GAME_DETAIL } = LOBBY_ACTIONS;

/** Leaves out tiles without an id, which are not battles. */
const battleTiles = ({ battleTileList }: GameSelectResponse) => battleTileList.filter(({ battleID }) => battleID);

/** Returns the status texts that a response contains along with its tiles. */
export const templateUpdatesOf = (details: GameSelectResponse): TemplateUpdate[] =>
  battleTiles(details).flatMap(({ battleID, templateUpdate }) =>
    templateUpdate?.value ? [{ ...templateUpdate, templateId: String(battleID) }] : [],
  );

/** Returns the updates by battle id. One without a display time is not shown. */
const visibleById = (updates: TemplateUpdate[]) =>
  Object.fromEntries(updates.filter(({ displayTime }) => displayTime).map((update) => [update.templateId, update]));

export const gameLobbyReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(FETCH_GAME_DETAIL.inProgress, (state) => {
      state.isLoading = true;
    })
    .addCase(FETCH_GAME_DETAIL.succeeded, (state, { payload }) => {
      const tiles = battleTiles(payload);
      return {
        ...state,
        gameInfo: payload,
        isLoading: false,
        errorMessage: '',
        battles: Object.fromEntries(tiles.map((tile) => [tile.battleID, tile])),
        // Keep the texts that arrived during the request. `watchTemplateStatus` removes each after its display time.
        battlesStatus: { ...state.battlesStatus, ...visibleById(templateUpdatesOf(payload)) },
        contestDetails: Object.fromEntries(
          tiles.flatMap(({ battleID, contestDetails }) => (contestDetails ? [[battleID, contestDetails]] : [])),
        ),
      };
    })
    .addCase(FETCH_GAME_DETAIL.failed, (state, { payload }) => {
      state.errorMessage = payload;
      state.isLoading = false;
    })
    .addCase(LOBBY_ACTIONS.UPDATE_ONLINE_PLAYER_COUNT, (state, { payload }) => {
      state.onlinePlayerCount = payload.onlinePlayerCount;
    })
    .addCase(LOBBY_ACTIONS.UPDATE_TEMPLATE_STATUS, (state, { payload }) => {
      Object.assign(state.battlesStatus, visibleById(Object.values(payload)));
    })
    .addCase(LOBBY_ACTIONS.REMOVE_TEMPLATE_STATUS, (state, { payload }) => {
      delete state.battlesStatus[payload];
    })
    .addCase(LOBBY_ACTIONS.SET_TEMPLATE_ID_FOR_WIDGET, (state, { payload }) => {
      state.activeTemplateIdForWidget = payload;
    })
    .addCase(LOBBY_ACTIONS.UPDATE_CONTEST_DETAILS, (state, { payload }) => {
      const { templateId, contestDetails } = payload;
      if (!templateId || !contestDetails) return;
      const isWholeContest = contestDetails.startTime && contestDetails.endTime;
      const previous = { ...state.contestDetails[templateId], ...(isWholeContest && CONTEST_DEFAULTS) };
      if (ENDED_STATUSES.includes(contestDetails.status)) previous.isUserJoined = false;
      state.contestDetails[templateId] = { ...previous, ...contestDetails };
    })
    .addCase(GLOBAL_ACTIONS.CLEAR_APP, () => initialState),
);
