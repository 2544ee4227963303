import { S3_URL } from '@/src/core/environment';

export const BATTLE_APIS = {
  JOIN_BATTLE_V3: 'api/casual/v3/battleJoin',
  LEAVE_BATTLE_V3: 'api/casual/v3/battleLeave',
  JOIN_TOURNAMENT: 'api/casual/tournament/join/v1',
  LEAVE_TOURNAMENT: 'api/casual/tournament/leave/v1',
  FOREFEIT_BATTLE: 'api/casual/v1/forfeitPartnerGame',
  REINVEST: 'bfm/api/vevo/reinvest',
} as const;

export const LOBBY_APIS = {
  GAME_DETAILSV2: 'api/allgames/v2/gamedetails',
  TOURNAMENTS: 'api/casual/tournamentsList',
  TOURNAMENT_DETAIL: 'api/casual/tournamentDetails',
  /** Followed by the game's id. */
  GAME_TIPS: 'api/gamehint?gameId=',
  // Static files. `ts` stays empty.
  TOURNAMENT_RULES: `${S3_URL}app/zariViruzezeTournamentRules.json?ts=`,
  APP_CONFIG: `${S3_URL}app/appConfig.json?ts=`,
  CLIENT_LOGS_V2: 'api/v2/uploadGameLogs',
  CUMULATIVE_BUY_IN: 'api/cumulativeBuyInStatus',
  BLOCK_STATUS: 'api/user/blockStatus',
  UPSELL: 'api/v1/battleUpsell',
  EXPERIMENT: 'api/experiment/result',
  TDS_LIABILITY: 'api/tds-liability',
  TDS_BLOCK: 'api/tds-liability/block-status',
} as const;

/** POST requests that change nothing, so that they are safe to repeat. */
export const READ_ONLY_POSTS: readonly string[] = [
  LOBBY_APIS.GAME_DETAILSV2,
  LOBBY_APIS.TOURNAMENTS,
  LOBBY_APIS.TOURNAMENT_DETAIL,
  LOBBY_APIS.UPSELL,
];
