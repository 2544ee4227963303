import type { BattlePlayer } from '@/protocol/lobbyRecords';
import { RematchState } from '@/protocol/lobbyValues';

/** Splits a match's players into the user and the opponents, on request without those unavailable for a rematch. */
export function getUsersInfo(players: readonly BattlePlayer[] = [], ownUserId: number, withoutUnavailable = false) {
  const isAvailable = ({ rematchState }: BattlePlayer) =>
    !withoutUnavailable || rematchState !== RematchState.UNAVAILABLE;
  return {
    currentUser: players.findLast(({ userId }) => userId === ownUserId),
    opponents: players.filter((player) => player.userId !== ownUserId && isAvailable(player)),
  };
}
