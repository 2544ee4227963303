import type { GameTableState } from '../../engine/GameTableState';

/** For the ring around the die. `…EndTs` are moments on the server's clock, in epoch ms; the others are durations. */
interface TurnTimes {
  turnId: number;
  /** Whether the player is using extra time. The match clock is stopped meanwhile, hence the name. */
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
    // 0 until the first turn.
    turnEndTs: serverTS && serverTS + turnTime,
    totalTurnTime,
    extraTimeEndTs: Number(extraTimeStartTime) + extraTime,
    totalExtraTime: Number(totalExtraTime ?? 0),
    // The server sends -1 until extra time starts.
    hasExtraTimeStarted: Number(extraTimeStartTime) >= 0,
  };
}
