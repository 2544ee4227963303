import type { RootState } from '@/src/core/store';
import { gameTableVariables } from '../engine/gameTableVariables';
import { checkIfOwnPlayerQualifies } from './matchResult';

/** How the result page's list of rounds shows a round. DUMMY is an empty space at either end of the list. */
export enum CarouselRoundStatus {
  DUMMY = 0,
  DONE = 1,
  NEXT = 2,
  FUTURE = 3,
}

export interface RoundItem {
  id: number;
  /** The round's number; -1 for an empty space. */
  roundName: number;
  roundStatus: CarouselRoundStatus;
}

/** Returns how to show a round, given the one that the player has just finished. */
export function setRoundStatus(round: number, currentRound: number): CarouselRoundStatus {
  if (round <= currentRound) return CarouselRoundStatus.DONE;
  return round === currentRound + 1 ? CarouselRoundStatus.NEXT : CarouselRoundStatus.FUTURE;
}

/** Returns the list of a tournament's rounds, with empty spaces at both ends so that each round can be centred. */
export function roundItems(totalRounds: number, currentRound: number): RoundItem[] {
  const space = (id: number): RoundItem => ({ id, roundName: -1, roundStatus: CarouselRoundStatus.DUMMY });
  const rounds = Array.from({ length: totalRounds }, (_, index) => index + 1);
  return [
    space(0),
    ...rounds.map((round) => ({ id: round, roundName: round, roundStatus: setRoundStatus(round, currentRound) })),
    space(totalRounds + 1),
  ];
}

/** Returns when the next round starts, or undefined if the player doesn't take part in one. */
export function nextRoundOf({ gameTable }: Pick<RootState, 'gameTable'>, now = Date.now()) {
  const { tournamentInfo, gameResult, userInfo } = gameTable;
  const { totalRounds = 0, currentRoundNo = 0, nextRoundDelay = 0 } = tournamentInfo;
  const isQualified = checkIfOwnPlayerQualifies(gameResult.endTournamentInfo, userInfo.playerId);
  if (!isQualified || currentRoundNo >= totalRounds) return undefined;
  // `nextRoundDelay` is the time from the last snapshot to the start.
  const startsInMs = Math.max(0, nextRoundDelay - (now - gameTableVariables.GameStateReceivedAt));
  return { totalRounds, currentRoundNo, startsInMs };
}
