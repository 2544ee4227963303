import type { RootState } from '@/src/core/store';

/** Whether the player is already searching for opponents: not at all, in this battle, or in another one. */
export type OwnSearch = 'none' | 'here' | 'elsewhere';

export function ownSearch(battleId: number | string, { gameSearch }: Pick<RootState, 'gameSearch'>): OwnSearch {
  const { status, gameState } = gameSearch;
  if (status !== 'SEARCHING') return 'none';
  return gameState.battleTemplate?.templateId === String(battleId) ? 'here' : 'elsewhere';
}
