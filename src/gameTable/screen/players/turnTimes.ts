import type { GameTableState } from '../../engine/GameTableState';

/** The times that the ring around the die shows. Ends are on the server's clock. */
interface TurnTimes {
  turnId: number;
  /** Whether the current player is using extra time, during which the match clock is stopped. */
  isGamePaused: boolean;
  turnEndTs: number;
  totalTurnTime: number;
  extraTimeEndTs: number;
  totalExtraTime: number;
  hasExtraTimeStarted: boolean;
}

export function turnTimesOf({ turnInfo, gameState }: GameTableState): TurnTimes {
  const { turnId = 0, serverTS = 0, turnTime = 0, totalTurnTime = 0, extraTime = 0 } = turnInfo;
  const { isGamePaused, totalExtraTime, extraTimeStartTime = -1 } = gameState.servVars;
  return {
    turnId,
    isGamePaused: isGamePaused === 'true',
    turnEndTs: serverTS && serverTS + turnTime,
    totalTurnTime,
    extraTimeEndTs: Number(extraTimeStartTime) + extraTime,
    totalExtraTime: Number(totalExtraTime ?? 0),
    hasExtraTimeStarted: Number(extraTimeStartTime) >= 0,
  };
}
