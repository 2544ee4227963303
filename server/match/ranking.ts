import { TOURNAMENT_GAME_END_REASON as REASON } from '@/protocol/lobbyValues';
import { type Game, type Player, pawnsHome, playerOf, scoreOf } from './game';

export interface Placing {
  playerId: number;
  /** From 1; players who share a place have the same one. */
  position: number;
  score: number;
  isShared: boolean;
  /** In paise. */
  prize: number;
  /** How the player left the match; "playing" for those who stayed to the end. */
  state: Player['state'];
}

/** Ranks by score. Ties are broken by pawns in the centre, then by captures. Players who have left come last. */
export function rank(game: Game, prizes: number[]): Placing[] {
  const standings = game.players.map(({ id, state, captures }) => ({
    playerId: id,
    merits: [state === 'playing' ? 1 : 0, scoreOf(game, id), pawnsHome(game, id), captures],
  }));
  standings.sort((a, b) => compare(b.merits, a.merits));
  return standings.map(({ playerId, merits }) => {
    const equals = standings.filter((other) => compare(other.merits, merits) === 0);
    const first = standings.findIndex((other) => compare(other.merits, merits) === 0);
    // An indivisible rest, less than a paisa per player, is not paid out.
    const { state } = playerOf(game, playerId);
    const shared = prizes.slice(first, first + equals.length).reduce((sum, prize) => sum + prize, 0);
    return {
      playerId,
      position: first + 1,
      score: scoreOf(game, playerId),
      isShared: equals.length > 1,
      prize: state === 'playing' ? Math.floor(shared / equals.length) : 0,
      state,
    };
  });
}

/** The ranking criteria, in this order. A higher number is better. */
const TIE_BREAKS: [REASON, (game: Game, player: Player) => number][] = [
  [REASON.SCORE, (game, { id }) => scoreOf(game, id)],
  [REASON.TIE_MISSMOVES, (_game, { missedMoves }) => -missedMoves],
  [REASON.TIE_PAWNSATHOME, (game, { id }) => pawnsHome(game, id)],
  [REASON.TIE_KILLS, (_game, { captures }) => captures],
  [REASON.TIE_GOTKILLED, (_game, { lostPawns }) => -lostPawns],
  [REASON.TIE_TURNTIME, (_game, { extraTimeMs }) => extraTimeMs],
];

/**
 * Ranks the players of a tournament match. Places are never shared, and every place has its prize, even for players who
 * have left. Also returns what decided between the first two.
 */
export function rankWithoutTies(game: Game, prizes: number[], random: () => number) {
  const standings = game.players.map((player) => ({
    player,
    merits: [player.state === 'playing' ? 1 : 0, ...TIE_BREAKS.map(([, merit]) => merit(game, player)), random()],
  }));
  standings.sort((a, b) => compare(b.merits, a.merits));
  const placings = standings.map(
    ({ player: { id, state } }, index): Placing => ({
      playerId: id,
      position: index + 1,
      score: scoreOf(game, id),
      isShared: false,
      prize: prizes[index] ?? 0,
      state,
    }),
  );
  const [first, second] = standings;
  const [, ...firstMerits] = first?.merits ?? [];
  const decisive = firstMerits.findIndex((merit, index) => merit !== second?.merits[index + 1]);
  const byState = { left: REASON.FOREFIET, out: REASON.AUTO_FORFEIT, playing: undefined };
  const decidedBy = byState[second?.player.state ?? 'playing'] ?? TIE_BREAKS[decisive]?.[0] ?? REASON.TIE_RANDOM;
  return { placings, decidedBy };
}

const compare = (a: number[], b: number[]) =>
  a.map((merit, index) => merit - (b[index] ?? 0)).find((difference) => difference !== 0) ?? 0;
