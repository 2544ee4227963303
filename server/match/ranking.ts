import { type Game, pawnsHome, playerOf, scoreOf } from './game';

export interface Placing {
  playerId: number;
  /** From 1; players who share a place have the same one. */
  position: number;
  score: number;
  isShared: boolean;
  /** In paise. */
  prize: number;
}

/** The highest score first; pawns in the centre and then captures break a tie. Who has left comes last. */
export function rank(game: Game, prizes: number[]): Placing[] {
  const standings = game.players.map(({ id, state, captures }) => ({
    playerId: id,
    merits: [state === 'playing' ? 1 : 0, scoreOf(game, id), pawnsHome(game, id), captures],
  }));
  standings.sort((a, b) => compare(b.merits, a.merits));
  return standings.map(({ playerId, merits }) => {
    const equals = standings.filter((other) => compare(other.merits, merits) === 0);
    const first = standings.findIndex((other) => compare(other.merits, merits) === 0);
    // What cannot be shared out evenly, less than a paisa each, stays with the house.
    const isPaid = playerOf(game, playerId).state === 'playing';
    const shared = prizes.slice(first, first + equals.length).reduce((sum, prize) => sum + prize, 0);
    return {
      playerId,
      position: first + 1,
      score: scoreOf(game, playerId),
      isShared: equals.length > 1,
      prize: isPaid ? Math.floor(shared / equals.length) : 0,
    };
  });
}

const compare = (a: number[], b: number[]) =>
  a.map((merit, index) => merit - (b[index] ?? 0)).find((difference) => difference !== 0) ?? 0;
