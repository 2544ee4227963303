import { BATTLE_REWARD_TYPE, TOURNAMENT_GAME_END_REASON } from '@/protocol/lobbyValues';
import { BATTLE_RESULT_TYPE } from '@/protocol/tableValues';
import type { RootState } from '@/src/core/store';
import type { PlayerResult, TournamentInfo } from '../engine/GameTableState';
import { departureOf } from '../screen/players/seating';
import { isTournament, ownResult } from './endingOf';

export interface Standing extends Pick<PlayerResult, 'playerId' | 'position' | 'score' | 'winAmount'> {
  name: string;
  /** The URL of the player's picture; "" without one. */
  picture: string;
  isOwn: boolean;
  /** Why the player was out before the end, such as "FORFEITED"; "" for players who stayed. */
  exitLabel: string;
  /** Whether the player goes on to the tournament's next round. */
  qualifies: boolean;
}

/** What the result page shows about the match. Read only once, since leaving the page clears the store. */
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
  /** Whether the player must confirm before the prize is moved to the game balance. The server decides that. */
  needsConfirmation: boolean;
  tournament?: {
    info: Partial<TournamentInfo>;
    isQualified: boolean;
    /** How the winner was decided, as a text for the player. */
    decisionText?: string;
  };
}

const EXIT_LABELS: Partial<Record<number, string>> = {
  [BATTLE_RESULT_TYPE.FORFEIT]: 'FORFEITED',
  [BATTLE_RESULT_TYPE.AUTO_FORFEIT]: 'NO LIVES LEFT',
};

const TOO_LATE = 'NOT THERE IN TIME';

const DECISION_TEXTS: Readonly<Record<TOURNAMENT_GAME_END_REASON, string>> = {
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
  const prize = inTournament ? tournamentInfo.prizePool : battleTemplate?.winningAmount;
  return {
    own,
    standings: standingsOf(gameTable),
    rewardType: rewardTypeOf(state),
    isRewardFree: !prize,
    hasEntryFee: Boolean(battleTemplate?.entryFee),
    opponentNote: opponentNoteOf(own, Object.values(gameResult.endGameInfo ?? {})),
    needsConfirmation: gameResult.showReInvestConfirmationModal ?? false,
    tournament: inTournament
      ? {
          info: tournamentInfo,
          isQualified: checkIfOwnPlayerQualifies(gameResult.endTournamentInfo, own.playerId),
          decisionText: decisionTextOf(gameTable.gameState.servVars.absoluteWinType, own),
        }
      : undefined,
  };
}

/** Returns whether the match's prize is money or discount credits, as a BATTLE_REWARD_TYPE. */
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

/** Whether a player goes on to the tournament's next round. Despite the name, this can be any player. */
export const checkIfOwnPlayerQualifies = (result: TournamentResult, playerId: number | undefined): boolean =>
  result?.playerInfo.find((player) => player.playerId === playerId)?.isQualifies ?? false;

function standingsOf(gameTable: RootState['gameTable']): Standing[] {
  const { gameResult, players, userInfo } = gameTable;
  const results = Object.values(gameResult.endGameInfo ?? {});
  return results
    .sort((a, b) => a.position - b.position)
    .map(({ playerId, position, score, winAmount, resultType }) => ({
      playerId,
      position,
      score,
      winAmount,
      name: players[playerId]?.name ?? '',
      picture: players[playerId]?.picture ?? '',
      isOwn: playerId === userInfo.playerId,
      exitLabel: EXIT_LABELS[resultType] ?? (wasTooLate(gameTable, playerId) ? TOO_LATE : ''),
      qualifies: checkIfOwnPlayerQualifies(gameResult.endTournamentInfo, playerId),
    }));
}

/** Whether a player has lost a tournament's match because they did not open its table in time. */
function wasTooLate(gameTable: RootState['gameTable'], playerId: number): boolean {
  if (!isTournament(gameTable) || departureOf(gameTable, playerId) !== 'left') return false;
  return gameTable.players[playerId]?.servVars.turnCount === '0';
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

function decisionTextOf(absoluteWinType: string | undefined, own: Partial<PlayerResult>): string | undefined {
  if (!absoluteWinType) return undefined;
  const reason: TOURNAMENT_GAME_END_REASON = Number(absoluteWinType);
  // The text for this reason addresses the winner, but others can see the result too, even players who never connected.
  if (reason === TOURNAMENT_GAME_END_REASON.FOREFIET && own.resultType !== BATTLE_RESULT_TYPE.WIN) {
    return 'The winner was the only player left at the table';
  }
  return DECISION_TEXTS[reason];
}
