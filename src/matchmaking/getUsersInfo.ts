import type { BattlePlayer } from '@/protocol/lobbyRecords';
import { RematchState } from '@/protocol/lobbyValues';

/** Who of a match's players is the user, and who the others are; those who have left can be left out. */
export function getUsersInfo(players: readonly BattlePlayer[] = [], ownUserId: number, withoutUnavailable = false) {
  const isThere = ({ rematchState }: BattlePlayer) => !withoutUnavailable || rematchState !== RematchState.UNAVAILABLE;
  return {
    currentUser: players.findLast(({ userId }) => userId === ownUserId),
    opponents: players.filter((player) => player.userId !== ownUserId && isThere(player)),
  };
}
