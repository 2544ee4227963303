import { PLAYER_STATE } from '@/protocol/tableValues';
import type { GameTableState, Player } from '../../engine/GameTableState';

/** By the place in the order of play, from 1. */
export const moveNumberSuffix = ['', '1st', '2nd', '3rd', '4th'] as const;

/** Each missed turn costs a life, and a player without lives is out. `matchResult.ts` has this number in a text. */
export const MAX_LIVES = 3;

/** The server sends lists of players as texts, such as "2,3,1". */
const idsIn = (list: string | undefined): number[] => (list ? list.split(',').map(Number) : []);

/** Returns the players who are still in the match, in the order of play. */
export const activeSeating = ({ gameState, players }: GameTableState): number[] =>
  idsIn(gameState.servVars.playerSeating).filter((id) =>
    [PLAYER_STATE.PLAYER_READY, PLAYER_STATE.IDLE].includes(players[id]?.playerState ?? PLAYER_STATE.FORFEIT),
  );

/** Returns "2nd Mover", or "" for a player who is no longer in the match. */
export function moverText(table: GameTableState, playerId: number): string {
  const suffix = moveNumberSuffix[activeSeating(table).indexOf(playerId) + 1];
  return suffix ? `${suffix} Mover` : '';
}

/** Names the players who still have a turn after the match clock has run out, such as "2nd mover" or "all movers". */
export function finalMovers(table: GameTableState): string {
  const { playerSeating, playersListFinalTurn } = table.gameState.servVars;
  const idsWithFinalTurn = idsIn(playersListFinalTurn);
  const places = activeSeating(table).flatMap((id, index) =>
    idsWithFinalTurn.includes(id) ? [moveNumberSuffix[index + 1] ?? ''] : [],
  );
  const last = places.at(-1);
  if (!last) return '';
  if (places.length === idsIn(playerSeating).length) return 'all movers';
  if (places.length === 1) return `${last} mover`;
  return `${places.slice(0, -1).join(', ')}, & ${last} movers`;
}

/** Whether the server has started the match. Before that, no names or lives are shown. */
export const hasBegun = ({ turnInfo }: GameTableState): boolean => Boolean(turnInfo.turnId);

/** Returns how many lives the player has: 0 if the player has left, and before the first turn. */
export function livesLeft(table: GameTableState, playerId: number): number {
  const player = table.players[playerId];
  if (!player || hasLeft(player) || !hasBegun(table)) return 0;
  return Math.max(0, MAX_LIVES - Number(player.servVars.missMoves ?? 0));
}

const hasLeft = (player: Player | undefined): boolean => player?.playerState === PLAYER_STATE.FORFEIT;

/** Why a player is out of the match. */
export type Departure = 'left' | 'no lives';

export function departureOf(table: GameTableState, playerId: number): Departure | undefined {
  const player = table.players[playerId];
  if (Number(player?.servVars.missMoves) >= MAX_LIVES) return 'no lives';
  return hasLeft(player) ? 'left' : undefined;
}
