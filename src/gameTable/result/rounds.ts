import type { RootState } from '@/src/core/store';
import { gameTableVariables } from '../engine/gameTableVariables';
import { checkIfOwnPlayerQualifies } from './matchResult';

export enum CarouselRoundStatus {
  DUMMY = 0,
  DONE = 1,
  NEXT = 2,
  FUTURE = 3,
}

export interface RoundItem {
  id: number;
  roundName: number;
  roundStatus: CarouselRoundStatus;
}

export function setRoundStatus(round: number, currentRound: number): CarouselRoundStatus {
  if (round <= currentRound) return CarouselRoundStatus.DONE;
  return round === currentRound + 1 ? CarouselRoundStatus.NEXT : CarouselRoundStatus.FUTURE;
}

/** Returns the rounds of a tournament, with space on both sides so that each can be centred. */
export function roundItems(totalRounds: number, currentRound: number): RoundItem[] {
  const space = (id: number): RoundItem => ({ id, roundName: -1, roundStatus: CarouselRoundStatus.DUMMY });
  const rounds = Array.from({ length: totalRounds }, (_, index) => index + 1);
  return [
    space(0),
    ...rounds.map((round) => ({ id: round, roundName: round, roundStatus: setRoundStatus(round, currentRound) })),
    space(totalRounds + 1),
  ];
}

/** Returns the next round and its start, if the player goes on to one. */
export function nextRoundOf({ gameTable }: Pick<RootState, 'gameTable'>, now = Date.now()) {
  const { tournamentInfo, gameResult, userInfo } = gameTable;
  const { totalRounds = 0, currentRoundNo = 0, nextRoundDelay = 0 } = tournamentInfo;
  const isQualified = checkIfOwnPlayerQualifies(gameResult.endTournamentInfo, userInfo.playerId);
  if (!isQualified || currentRoundNo >= totalRounds) return undefined;
  // The server has counted the delay from its last snapshot.
  const startsInMs = Math.max(0, nextRoundDelay - (now - gameTableVariables.GameStateReceivedAt));
  return { totalRounds, currentRoundNo, startsInMs };
}
