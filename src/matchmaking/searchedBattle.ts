import { BATTLE_TYPE, CONTEST_TYPE } from '@/protocol/lobbyValues';
import type { RootState } from '@/src/core/store';

/** What the search screen shows of the battle. Amounts are in rupees. */
interface SearchedBattle {
  gameId: number;
  entryFee: number;
  winningAmount: number;
  bonusAllowed: number;
  numberOfPlayers: number;
  /** One of BATTLE_REWARD_TYPE. */
  battleRewardType: number;
  isContest: boolean;
  /** Whether the contest starts as soon as enough players have joined. */
  isInstant: boolean;
}

/** Returns the lobby's tile or, if the lobby has not loaded, the data of the search status that the server has sent. */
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
