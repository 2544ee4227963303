import type { AssetStoreState } from '@/src/gameTable/engine/assetStore';
import type { GameTablePayloads } from '@/src/gameTable/engine/gameTableSlice';
import type { ContestDetail, GameDetails, TemplateUpdate } from '@/src/lobby/state/cashGame';
import type { ExperimentState } from '@/src/lobby/state/experiment';
import type { Reminders } from '@/src/lobby/state/gameReminders';
import type { ModalState } from '@/src/lobby/state/modal';
import type { LobbyTab } from '@/src/lobby/state/tabs';
import type { BattleMatchStatus, GameSearchState } from '@/src/matchmaking/state/gameSearch';
import type {
  CasualTournament,
  TournamentBye,
  TournamentJoinLeave,
  TournamentRoundInfo,
} from '@/src/tournament/state/tournament';
import type { GameType } from './constants/GAME_TYPE';

/** What the game's actions carry, by type. */
interface Payloads extends GameTablePayloads {
  UPDATE_MODAL: ModalState;
  CLEAR_MODAL: undefined;
  CLEAR_APP: undefined;

  UPDATE_BANNER_SUCCEEDED: unknown[];

  TAB_CHANGE: LobbyTab;
  FETCH_GAME_DETAIL_SUCCEEDED: GameDetails | undefined;
  FETCH_GAME_DETAIL_FAILED: string;
  FETCH_TOURNAMENT_LIST_SUCCEEDED: { tournaments?: CasualTournament[] } | undefined;
  FETCH_TOURNAMENT_LIST_FAILED: string;
  FETCH_TOURNAMENT_DETAIL_SUCCEEDED: CasualTournament;
  FETCH_TOURNAMENT_DETAIL_FAILED: string;
  UPDATE_ONLINE_PLAYER_COUNT: { onlinePlayerCount: number };
  UPDATE_TEMPLATE_STATUS: Record<string, TemplateUpdate>;
  REMOVE_TEMPLATE_STATUS: string;
  SET_TEMPLATE_ID_FOR_WIDGET: string;
  UPDATE_CONTEST_DETAILS: { templateId?: string; contestDetails?: Partial<ContestDetail> };

  UPDATE_GAME_STATE: Partial<BattleMatchStatus>;
  CLEAR_GAME_STATE: undefined;
  CLEAR_TIMEOUT_CANCEL: undefined;
  CANCEL_SEARCH: undefined;
  GAME_TYPE: GameType;
  SEACH_TIMEOUT: undefined;
  START_NEW_MATCHMAKING: GameSearchState;
  UPDATE_CONTEST_PLAYER_COUNT: number;

  ACTION_CASUAL_TOURNAMENT_JOIN_LEAVE: TournamentJoinLeave;
  ACTION_CASUAL_TOURNAMENT_NOTIFICATION: Partial<TournamentRoundInfo>;
  ACTION_CASUAL_TOURNAMENT_ROUND_LAUNCH_INFO: Pick<TournamentRoundInfo, 'battleUrl' | 'tourInfo'>;
  ACTION_CASUAL_TOURNAMENT_BYE_INFO: TournamentBye;
  ACTION_CASUAL_TOURNAMENT_SET_TOURNAMENT_DEEPLINK: { deeplink: string };
  ACTION_CASUAL_TOURNAMENT_CLEAR_LAUNCH: undefined;
  ACTION_CASUAL_TOURNAMENT_CLEAR_FLOATING_INFO: undefined;

  UPDATE_EXPERIMENT: Partial<Omit<ExperimentState, 'loadingExperiment'>>;
  STOP_EXPERIMENT_LOADING: undefined;
  UPDATE_ASSET_STORE: Partial<AssetStoreState>;
  'REMINDER_ACTIONS::SET_REMINDER': Reminders;
}

export interface GameAction<Type extends keyof Payloads> {
  type: Type;
  payload: Payloads[Type];
}

/** Types that are not listed above belong to others, and may carry anything. */
export type PayloadOf<Type extends string> = Type extends keyof Payloads ? Payloads[Type] : unknown;
