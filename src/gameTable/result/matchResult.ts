import { BATTLE_REWARD_TYPE, TOURNAMENT_GAME_END_REASON } from '@/protocol/lobbyValues';
import { BATTLE_RESULT_TYPE } from '@/protocol/tableValues';
import type { RootState } from '@/src/core/store';
import type { PlayerResult, TournamentInfo } from '../engine/GameTableState';
import { isTournament, ownResult } from './endingOf';

export interface Standing extends Pick<PlayerResult, 'playerId' | 'position' | 'score' | 'winAmount'> {
  name: string;
  /** The URL of the player's picture; "" without one. */
  picture: string;
  isOwn: boolean;
  /** Why the player gets no prize, whatever their rank; "" for players who stayed to the end. */
  departure: string;
  /** Whether the player goes on to the tournament's next round. */
  qualifies: boolean;
}

/** Everything that the result page shows. Read only once, since leaving the page clears the store. */
export interface MatchResult {
  own: Partial<PlayerResult>;
  /** Sorted by rank, winner first. */
  standings: Standing[];
  /** One of BATTLE_REWARD_TYPE. */
  rewardType: number;
  /** Whether there was nothing to win. */
  isRewardFree: boolean;
  hasEntryFee: boolean;
  /** Why the player has won early, such as an opponent who left. */
  opponentNote?: string;
  /** Whether the player must confirm twice before winnings are moved, as decided by the server. */
  asksTwice: boolean;
  tournament?: {
    info: Partial<TournamentInfo>;
    isQualified: boolean;
    /** How the winner was decided. */
    decidedBy?: string;
  };
}

const DEPARTURES: Partial<Record<number, string>> = {
  [BATTLE_RESULT_TYPE.FORFEIT]: 'FORFEITED',
  [BATTLE_RESULT_TYPE.AUTO_FORFEIT]: 'NO LIVES LEFT',
};

const DECIDED_BY: Readonly<Record<TOURNAMENT_GAME_END_REASON, string>> = {
  [TOURNAMENT_GAME_END_REASON.FOREFIET]: 'You won because opponent left the game',
  [TOURNAMENT_GAME_END_REASON.AUTO_FORFEIT]: 'Missing three turns ends the battle.',
  [TOURNAMENT_GAME_END_REASON.SCORE]: 'Winner is decided based on maximum points scored',
  [TOURNAMENT_GAME_END_REASON.TIE_MISSMOVES]:
    'Points are tied, thus, winner is decided based on least number of missed moves',
  [TOURNAMENT_GAME_END_REASON.TIE_PAWNSATHOME]:
    'Points are tied, thus, winner is decided based on most number of pawns at home',
  [TOURNAMENT_GAME_END_REASON.TIE_KILLS]: 'Points are tied, thus, winner is decided based on most number of kills made',
  [TOURNAMENT_GAME_END_REASON.TIE_GOTKILLED]:
    'Points are tied, thus, winner is decided based on least times players got killed',
  [TOURNAMENT_GAME_END_REASON.TIE_TURNTIME]:
    'Points are tied, thus, winner is decided based on least turn time used to play all turns',
  [TOURNAMENT_GAME_END_REASON.TIE_RANDOM]: 'Points are tied, thus, winner is decided based on our gameplay algorithms',
};

export function matchResult(state: Pick<RootState, 'gameTable' | 'gameSearch' | 'tournament'>): MatchResult {
  const { gameTable, gameSearch } = state;
  const { battleTemplate } = gameSearch.gameState;
  const { tournamentInfo, gameResult } = gameTable;
  const inTournament = isTournament(gameTable);
  const own: Partial<PlayerResult> = ownResult(gameTable) ?? {};
  const toWin = inTournament ? tournamentInfo.prizePool : battleTemplate?.winningAmount;
  return {
    own,
    standings: standingsOf(gameTable),
    rewardType: rewardTypeOf(state),
    isRewardFree: !toWin,
    hasEntryFee: Boolean(battleTemplate?.entryFee),
    opponentNote: opponentNoteOf(own, Object.values(gameResult.endGameInfo ?? {})),
    asksTwice: gameResult.showReInvestConfirmationModal ?? false,
    tournament: inTournament
      ? {
          info: tournamentInfo,
          isQualified: checkIfOwnPlayerQualifies(gameResult.endTournamentInfo, own.playerId),
          decidedBy: decidedBy(gameTable.gameState.servVars.absoluteWinType, own),
        }
      : undefined,
  };
}

export function rewardTypeOf({
  gameTable,
  gameSearch,
  tournament,
}: Pick<RootState, 'gameTable' | 'gameSearch' | 'tournament'>): number {
  const { battleRewardType } = isTournament(gameTable)
    ? (tournament.tournamentList[gameTable.tournamentInfo.id ?? 0] ?? {})
    : (gameSearch.gameState.battleTemplate ?? {});
  return battleRewardType ?? BATTLE_REWARD_TYPE.CASH;
}

type TournamentResult = RootState['gameTable']['gameResult']['endTournamentInfo'];

export const checkIfOwnPlayerQualifies = (result: TournamentResult, playerId: number | undefined): boolean =>
  result?.playerInfo.find((player) => player.playerId === playerId)?.isQualifies ?? false;

function standingsOf({ gameResult, players, userInfo }: RootState['gameTable']): Standing[] {
  const results = Object.values(gameResult.endGameInfo ?? {});
  return results
    .sort((one, other) => one.position - other.position)
    .map(({ playerId, position, score, winAmount, resultType }) => ({
      playerId,
      position,
      score,
      winAmount,
      name: players[playerId]?.name ?? '',
      picture: players[playerId]?.picture ?? '',
      isOwn: playerId === userInfo.playerId,
      departure: DEPARTURES[resultType] ?? '',
      qualifies: checkIfOwnPlayerQualifies(gameResult.endTournamentInfo, playerId),
    }));
}

function opponentNoteOf({ resultType }: Partial<PlayerResult>, results: PlayerResult[]): string | undefined {
  if (resultType !== BATTLE_RESULT_TYPE.WIN || results.length !== 2) return undefined;
  switch (results.find(({ position }) => position === 2)?.resultType) {
    case BATTLE_RESULT_TYPE.FORFEIT:
      return 'Opponent has left the game!';
    case BATTLE_RESULT_TYPE.AUTO_FORFEIT:
      return 'The opponent lost the game due to inactivity!';
    default:
      return undefined;
  }
}

function decidedBy(absoluteWinType: string | undefined, own: Partial<PlayerResult>): string | undefined {
  if (!absoluteWinType) return undefined;
  const reason: TOURNAMENT_GAME_END_REASON = Number(absoluteWinType);
  // The usual text addresses the winner. The other players have left, or arrived too late.
  if (reason === TOURNAMENT_GAME_END_REASON.FOREFIET && own.resultType !== BATTLE_RESULT_TYPE.WIN) {
    return 'The winner was the only player left at the table';
  }
  return DECIDED_BY[reason];
}
