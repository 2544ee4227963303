import { BATTLE_TYPE, CONTEST_TYPE } from '@/protocol/lobbyValues';
import type { RootState } from '@/src/core/store';

/** A battle as the search shows it. Amounts in rupees. */
interface SearchedBattle {
  gameId: number;
  entryFee: number;
  winningAmount: number;
  bonusAllowed: number;
  numberOfPlayers: number;
  /** One of BATTLE_REWARD_TYPE. */
  battleRewardType: number;
  isContest: boolean;
  /** A contest that begins as soon as enough players are there. */
  isInstant: boolean;
}

/** From the lobby's tile; after a start in the middle of a search there is none yet, but the server's status tells. */
export function searchedBattle(
  { cashGame, gameSearch }: Pick<RootState, 'cashGame' | 'gameSearch'>,
  battleId: number | string,
): SearchedBattle | undefined {
  const kind = (battleType?: number, contestType?: number) => {
    const isContest = battleType === BATTLE_TYPE.CONTEST;
    return { isContest, isInstant: isContest && contestType === CONTEST_TYPE.INSTANT };
  };
  const tile = cashGame.battles[battleId];
  if (tile) {
    const { bonusAllowed, numberOfPlayers, battleRewardType } = tile;
    return {
      gameId: tile.gameID,
      entryFee: tile.entryValue,
      winningAmount: tile.winnerPrizeAmount,
      bonusAllowed,
      numberOfPlayers,
      battleRewardType,
      ...kind(tile.battleType, cashGame.contestDetails[battleId]?.type),
    };
  }
  const { battleTemplate, battleType, contestDetails } = gameSearch.gameState;
  if (battleTemplate?.templateId !== String(battleId)) return undefined;
  const { gameId, entryFee, winningAmount, bonusAllowed, numberOfPlayers, battleRewardType } = battleTemplate;
  return {
    gameId,
    entryFee,
    winningAmount,
    bonusAllowed,
    numberOfPlayers,
    battleRewardType,
    ...kind(battleType, contestDetails?.type),
  };
}
