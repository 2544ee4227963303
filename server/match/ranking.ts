import { TOURNAMENT_GAME_END_REASON as REASON } from '@/protocol/lobbyValues';
import { countPawnsInCentre, type Game, type Player, playerOf, scoreOf } from './game';

export interface Placing {
  playerId: number;
  /** 1 for the winner. Players who share a place have the same position. */
  position: number;
  score: number;
  isShared: boolean;
  /** In paise. */
  prize: number;
  /** How the player left the match; "playing" for those who stayed to the end. */
  state: Player['state'];
}

/** Ranks by score. Players who have left come last and win nothing. */
export function rankBattle(game: Game, prizes: number[]): Placing[] {
  const standings = game.players.map(({ id, state }) => ({
    playerId: id,
    /** Most important first. A higher number is better. */
    merits: [state === 'playing' ? 1 : 0, scoreOf(game, id)],
  }));
  standings.sort((a, b) => compare(b.merits, a.merits));
  return standings.map(({ playerId, merits }) => {
    const isEqual = (other: { merits: number[] }) => compare(other.merits, merits) === 0;
    const equalCount = standings.filter(isEqual).length;
    const firstIndex = standings.findIndex(isEqual);
    const sharedPrizes = prizes.slice(firstIndex, firstIndex + equalCount).reduce((sum, prize) => sum + prize, 0);
    const { state } = playerOf(game, playerId);
    return {
      playerId,
      position: firstIndex + 1,
      score: scoreOf(game, playerId),
      isShared: equalCount > 1,
      // Rounded down: a remainder of less than a paisa per player is not paid out.
      prize: state === 'playing' ? Math.floor(sharedPrizes / equalCount) : 0,
      state,
    };
  });
}

/** Most important first. A higher number is better. The app shows which one made the difference. */
const TOURNAMENT_CRITERIA: [REASON, (game: Game, player: Player) => number][] = [
  [REASON.SCORE, (game, { id }) => scoreOf(game, id)],
  [REASON.TIE_MISSMOVES, (_game, { missedMoves }) => -missedMoves],
  [REASON.TIE_PAWNSATHOME, (game, { id }) => countPawnsInCentre(game, id)],
  [REASON.TIE_KILLS, (_game, { captures }) => captures],
  [REASON.TIE_GOTKILLED, (_game, { lostPawns }) => -lostPawns],
  [REASON.TIE_TURNTIME, (_game, { usedMs }) => -usedMs],
];

/**
 * Ranks the players of a tournament match. Places are never shared, and every place has its prize, even for players who
 * have left. `decidedBy` is what made the difference between the first two.
 */
export function rankTournamentMatch(game: Game, prizes: number[], random: () => number) {
  const standings = game.players.map((player) => ({
    player,
    merits: [
      player.state === 'playing' ? 1 : 0,
      ...TOURNAMENT_CRITERIA.map(([, merit]) => merit(game, player)),
      random(),
    ],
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
  const reasonIfSecondIsGone = { left: REASON.FOREFIET, out: REASON.AUTO_FORFEIT, playing: undefined };
  // The first merit is not a criterion but the state, which `reasonIfSecondIsGone` covers.
  const [, ...firstMerits] = first?.merits ?? [];
  const [, ...secondMerits] = second?.merits ?? [];
  const decisiveIndex = firstMerits.findIndex((merit, index) => merit !== secondMerits[index]);
  const decidedBy =
    reasonIfSecondIsGone[second?.player.state ?? 'playing'] ??
    TOURNAMENT_CRITERIA[decisiveIndex]?.[0] ??
    REASON.TIE_RANDOM;
  return { placings, decidedBy };
}

const compare = (a: number[], b: number[]) =>
  a.map((merit, index) => merit - (b[index] ?? 0)).find((difference) => difference !== 0) ?? 0;
